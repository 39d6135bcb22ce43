namespace Qinglan;

/// <summary>Commands that testers type into the chat.</summary>
static class ClientGMCommands
{
    /// <summary>Carries out the command in a line. False if the line is no command and must be sent as chat.</summary>
    public static bool Check(string line)
    {
        if (line.Length == 0) return true;
        string[] words = line.Split(' ');
        switch (words[0])
        {
            case "/cm":
                CreateEnemy();
                return true;
            case var word when word.StartsWith("/setip", StringComparison.Ordinal):
                if (words.Length > 1) SetIP(words[1]);
                return true;
            case var word when word.StartsWith("/log", StringComparison.Ordinal):
                OpenLogViewer();
                return true;
            case var word when word.StartsWith("/gm", StringComparison.Ordinal) && words.Length > 1:
                new C2G_GCGMTalk(line.Length > 4 ? line[4..] : "").Send();
                return true;
            default:
                return false;
        }
    }

    /// <summary>Puts an enemy to practise on beside the player, in place of an earlier one. Only this client knows of him.</summary>
    public static void CreateEnemy()
    {
        const int id = -1, weapon = 10110520, health = 118600, mana = 545;
        if (CharacterPlayer.sPlayerMe is not { Exists: true } me) return;
        var record = new CharacterOtherProperty
        {
            server_id = id, nick_name = "GM专用练级怪", career = CHARACTER_CAREER.CC_WUXUAN, sex = Constant.SEX_FEMALE, level = 1,
            weapon = weapon, attack_power = 90, defence = 25,
        };
        record.fightProperty.SetBaseValue(eFighintPropertyCate.eFPC_MaxHP, health);
        record.fightProperty.SetBaseValue(eFighintPropertyCate.eFPC_MaxMP, mana);
        record.SetVitals(health, health, mana, mana);
        PlayerManager.Instance.destroyPlayerOther(id);
        if (PlayerManager.Instance.createPlayerOther(record, default, me.mirroPos + new Vector3(1.3f, 0, 0)) is not { } enemy) return;
        enemy.setFaceDirImediatly(me.mirroPos - enemy.mirroPos);
        foreach (var row in ConfigDataManager.GetInstance().getAIConfig().GetAIList(IsPlayer: true, record.career))
            if (row.type == AIBehaviouType.AI_BT_CAST_SKILL) enemy.playerOther_ai.m_kAISkillBehavious.Add(new(row.id, row.AIValue));
        enemy.playerOther_ai.Sort_AISkillData();
        me.m_kGMEnemy = enemy;
    }

    /// <summary>Changes the web host, in debug builds only: the host receives the player's password, so a line of chat must not choose it in a
    /// released game.</summary>
    public static void SetIP(string ip)
    {
#if DEBUG
        MainLogic.sMainLogic!.webIP = ip;
#else
        Log.Warn("This build keeps its web host");
#endif
    }

    /// <summary>Shows the path of the log file, which the tester can then open himself.</summary>
    public static void OpenLogViewer() => ViewHelper.DisplayMessage(Loger.outpath);
}

/// <summary>Sends a tester's command to the server.</summary>
sealed class C2G_GCGMTalk(string text) : ClientRequest(eC2GType.C2G_GCGMTalk)
{
    protected override void Write(FrameWriter w) => w.Text(text, Global.GMTalkContentsLength);
}
