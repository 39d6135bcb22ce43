using State = Qinglan.CharacterAI.CHARACTER_STATE;

namespace Client.Tests;

/// <summary>The player on an empty meadow without a realm, with the characters that a test puts beside him. All of them use the player's
/// clips.</summary>
sealed class MindStage : IDisposable
{
    const int Rabbit = 1001, Wild = 1, Fox = 6001, Meadow = 100000010;

    readonly PlayerStage stage = new();

    public MindStage()
    {
        stage.Record.setServerMapID(Meadow);
        stage.Record.setHPMax(100);
        stage.Record.setHP(100);
        Taught(Me);
    }

    public CharacterPlayer Me => stage.Me;
    public void Step(float seconds) => stage.Step(seconds);

    /// <summary>Adds a monster whose fight this client controls, the given number of cells to the right of the player.</summary>
    public CharacterMonster Monster(int right)
    {
        MonsterManager.Instance.spawnMonster(Beside(right), System.Numerics.Quaternion.Identity, Rabbit, 100, 0, null);
        var monster = MonsterManager.Instance.getAllMonsterList()[^1];
        monster.monster_property.faction = Wild;
        monster.Node.GetOrAdd<AIPathFinding>();
        monster.Node.GetOrAdd<CoolDownProperty>();
        return Taught(monster);
    }

    public CharacterPlayerOther Other(int right)
    {
        var record = new CharacterOtherProperty { server_id = 500 + right, career = CHARACTER_CAREER.CC_WUXUAN };
        var other = PlayerManager.Instance.createPlayerOther(record, default, Beside(right))!;
        other.Node.GetOrAdd<AIPathFinding>();
        record.setAttackRange(5);
        return Taught(other);
    }

    public CharacterPetNew Pet()
    {
        Me.CreatePet(Fox, 9ul << 32, Beside(-1), 1);
        Taught(Me.m_kPet!);
        Step(0.05f);
        return Me.m_kPet!;
    }

    public CharacterFenShen Clone()
    {
        stage.Record.SetFenShenZhuanShengLv(2);
        FenShenManager.Instance.fenShenYuanShenInfoFromService.uHuanHua = 1;
        Me.CreateFenShen(new() { career = CHARACTER_CAREER.CC_WUXUAN }, Beside(1));
        Step(0.05f);
        return Me.m_kFenShen!;
    }

    public T Taught<T>(T character) where T : Character
    {
        character.animation_path = character.animation_kongshou_path = Me.animation_path;
        character.LoadCommonAnimation(Me.animation_path, true);
        return character;
    }

    /// <summary>Adds a follower whose figure has no model.</summary>
    public T Bare<T>() where T : Follower
    {
        var figure = new Node("follower");
        figure.Add<ClipPlayer>();
        var follower = figure.Add<T>(one => (one.m_kMaster, one.mirroPos) = (Me, Beside(-1)));
        figure.Add<AIPathFinding>();
        Step(0.05f);
        return follower;
    }

    public System.Numerics.Vector3 Beside(int right) => Me.mirroPos + new System.Numerics.Vector3(right * PathGrid.CellSize, 0, 0);

    /// <summary>Plays until a condition holds, and lists the states through which the character passes. The action runs in each frame.</summary>
    public List<State> Watch(Character who, Func<bool> until, Action? frame = null)
    {
        List<State> seen = [who.GetAI()!.GetCharacterState()];
        for (int i = 0; i < 900 && !until(); i++)
        {
            frame?.Invoke();
            Note();
            stage.Game.Host.Step(1 / 60f);
            Note();
        }
        Assert.True(until(), string.Join(" ", seen));
        return seen;

        void Note()
        {
            if (who.GetAI()!.GetCharacterState() is var now && now != seen[^1]) seen.Add(now);
        }
    }

    public void Dispose() => stage.Dispose();
}
