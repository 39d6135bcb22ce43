namespace Qinglan;

/// <summary>The data about another player that the lists of friends, partners and other contacts share.</summary>
abstract class ContactVo
{
    public int RoleId { get; set; }
    public string Name { get; set; } = "";
    public int Level { get; set; }
    public int VipLevel { get; set; }
    public bool IsOnline { get; set; }
    public uint curUsedTalkID { get; set; }
    public uint curUsedTitleKuangID { get; set; }
    public uint curUsedTitleID { get; set; }
    public CHARACTER_CAREER Career { get; set; }
    public eUseSex Sex { get; set; }
    public int Fighter { get; set; }
    /// <summary>True if the player can take the stamina that this friend has given him. The next property tells whether the player has sent him some
    /// today.</summary>
    public bool IsCanReceive { get; set; }
    public bool IsSend { get; set; }
    public uint FriendShip { get; set; }
    public bool isShowNotify { get; set; }

    public static T SpeakerOf<T>(TalkVo line) where T : ContactVo, new()
    {
        var speaker = new T
        {
            RoleId = line.Id, Name = line.Sender ?? "", Level = line.SenderLevel, Career = line.SenderCareer, Sex = line.Sex, IsOnline = true,
        };
        speaker.WearDecorationsOf(line);
        return speaker;
    }

    public static T InSight<T>(CharacterOtherProperty other) where T : ContactVo, new() => new()
    {
        RoleId = other.GetInstanceID(), Name = other.GetName() ?? "", Level = other.getLevel(), Career = other.getCareer(),
        IsOnline = true, Sex = TargetInfoView.SexOf(other), Fighter = other.getFightPower(),
        curUsedTitleKuangID = other.curUsedTitleKuangID, curUsedTitleID = other.curUsedTitleID,
    };

    /// <summary>Copies this player's data into a record for another list.</summary>
    public T As<T>() where T : ContactVo, new() => new()
    {
        RoleId = RoleId, Name = Name, Level = Level, Career = Career, IsOnline = IsOnline, Sex = Sex, Fighter = Fighter,
        FriendShip = FriendShip, isShowNotify = isShowNotify, curUsedTitleKuangID = curUsedTitleKuangID, curUsedTitleID = curUsedTitleID,
    };

    public void WearDecorationsOf(TalkVo line) =>
        (curUsedTalkID, curUsedTitleKuangID, curUsedTitleID) = (line.curUsedTalkID, line.curUsedTitleKuangID, line.curUsedTitleID);
}

/// <summary>A player to whom the player whispers or can whisper.</summary>
sealed class WhisperVo : ContactVo
{
    public bool HasNewMsg;
}

/// <summary>A friend, an enemy, an ignored player, an applicant or a recent contact.</summary>
sealed class FriendVo : ContactVo
{
    public bool isBlackList { get; set; }
}
