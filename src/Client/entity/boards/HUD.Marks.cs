namespace Qinglan;

// Team, guild and title on the board, and the blinking name of a player who has committed a crime.
partial class HUD
{
    const float MarkHeight = 0, MarkGap = 13, BetweenMarks = 26, FairyShift = 18, TitleAboveGuild = 18, BlinkSeconds = 0.2f;
    const string NoPicture = "null";

    float _endTime, binkTime;
    bool bink;
    int titleRequest;

    /// <summary>Shows the marks beside the name: one for the leader of a team, and in a glory field one for the character's side.</summary>
    public void ShowTeamSprite(bool show, string player, int index)
    {
        if (Board is not { } board) return;
        board.teamName.Active = board.zenyingName.Node.Active = false;
        if (m_kOwner!.HaveHideFaceBuff()) return;
        string? side = (CHARACTER_CAMP)index switch
        {
            CHARACTER_CAMP.CC_MO => "IMG_zhenyingxianshi_mo",
            CHARACTER_CAMP.CC_TIAN => "IMG_zhenyingxianshi_tian",
            CHARACTER_CAMP.CC_REN => "IMG_zhenyingxianshi_ren",
            _ => null,
        };
        if (side is not null) board.zenyingName.Sprite = side;
        board.nameLab.Text = player;
        float left = -board.nameLab.PrintedSize.X / 2 - MarkGap;
        bool fairy = CharacterPlayer.sPlayerMe?.M_fairy.Exists == true || Global.isChangeFari;
        board.teamName.LocalPosition = new(fairy ? left - FairyShift : left, MarkHeight, 0);
        board.teamName.Active = show && !IsCarried;
        board.zenyingName.Node.LocalPosition = new(show ? left - BetweenMarks : left, MarkHeight, 0);
        board.zenyingName.Node.Active = Global.bInGloryField;
    }

    /// <summary>Whether the character is shown as a cart or a beast, which has a board of its own.</summary>
    bool IsCarried => m_kOwner is { M_fairy.Exists: true } or { M_Distortion.Exists: true };

    /// <summary>Called when the board is filled, and when the character has got into a cart or a beast, or out of it.</summary>
    public void ShowOrHideNames()
    {
        if (Board is not { } board || m_kOwner?.GetProperty() is not { } record) return;
        ShowTeamSprite(record.IsDuiZhang(), board.nameLab.Text, (int)FactionOf(record));
        board.nameLab.Node.Active = !IsCarried;
        GenerateGuildName();
        GenerateChenghao();
    }

    public void GenerateGuildName()
    {
        if (Board is not { } board) return;
        string guild = m_kOwner?.GetProperty() switch
        {
            _ when m_kOwner!.HaveHideFaceBuff() || IsCarried => "",
            CharacterOtherProperty { guildName.Length: > 0 } other => other.guildName + other.officeName,
            CharacterProperty { guild_name.Length: > 0 } mine => mine.guild_name + mine.office_name,
            _ => "",
        };
        board.guildLab.Text = guild;
        board.guildLab.Node.Active = guild.Length > 0;
        SetAllPos();
    }

    public void GenerateMedal()
    {
        if (Board is { } board) board.medalTexture.Active = false;
    }

    /// <summary>Shows the character's title, which is either a text or an effect.</summary>
    public void GenerateChenghao()
    {
        if (Board is not { } board || m_kOwner is not { } owner || owner.GetProperty() is not { } record) return;
        int id = record.GetChenghao();
        bool shown = !IsCarried && owner is CharacterPlayer or CharacterPlayerOther && !owner.HaveHideFaceBuff()
            && ChenghaoManager.Instance.GetChenghaoVoById(id) is not null;
        board.title.Active = shown;
        if (!shown)
        {
            ClearEffect();
            return;
        }
        var title = ChenghaoManager.Instance.GetChenghaoVoById(id)!;
        ShowTitle(TitleOf(id, title.name, record), title.templatePath, title.effect_Y);
    }

    /// <summary>The text of a title. Some titles contain the name of another player.</summary>
    static string TitleOf(int id, string name, CharacterBaseProperty record)
    {
        string other = record is CharacterOtherProperty their ? their.masterName : JiangHuManager.Instance.chenghaoMasterName;
        return id switch
        {
            NamingTitles.OfApprentice => other + LanguageManager.GetText("TuDi"),
            NamingTitles.OfMaster => other + LanguageManager.GetText("ShiFu"),
            NamingTitles.OfHusband or NamingTitles.OfWife =>
                string.Format(LanguageManager.GetText(record.getSex() != 0 ? "chenghao_husband_tip" : "chenghao_wife_tip"), other),
            _ => name,
        };
    }

    public void ShowTitle(string name, string path, float height)
    {
        if (Board is not { } board) return;
        bool text = path is NoPicture or "";
        ClearEffect();
        int request = ++titleRequest;
        board.title_text.Node.Active = text;
        if (text) board.title_text.Text = name;
        else BundleMemManager.Instance.loadTemplate(path, effect =>
        {
            // While the effect was loading, the board may have got another title or another owner.
            if (effect is null || Board != board || request != titleRequest) return;
            ClearEffect();
            var made = BundleMemManager.Instance.instantiateObj(effect, bDestroy: true);
            made.Name = "title_effect";
            made.Attach(board.title_effect, new(0, height, 0));
            made.SetLayer(Layers.Of("UI"));
        });
        SetAllPos();
    }

    public void ClearEffect() => Board?.title_effect.DestroyChildren();

    /// <summary>Puts the title where the guild's name would be, or above that name.</summary>
    public void SetAllPos()
    {
        if (Board is not { title.Active: true } board) return;
        var guild = board.guildLab.Node;
        board.title.LocalPosition = guild.LocalPosition + new Vector3(0, guild.Active ? TitleAboveGuild : 0, 0);
    }

    public void setNameColor()
    {
        if (m_kOwner?.GetProperty() is not { } record) return;
        _endTime = record.isInServerState(ServerState.ServerState_blindName) ? (int)(record.CrimeEndTime - Global.getServetTime()) : 0;
        bink = _endTime > 0;
        if (bink) return;
        var mine = CharacterPlayer.sPlayerMe?.FightPropert;
        bool harmless = record.pkValue < BattleManager.pkValueToRedName;
        if (harmless && mine?.m_kLockedEnemy == m_kOwner && CharacterPlayer.character_property.FightMode == BATTLE_MODE.BM_GOODWILL)
            mine.SetLockedEnemy(null);
        ChangeNameColor(ColorOfSide(m_kOwner) ?? NameColors.OfPlayer(record.pkValue));
    }

    /// <summary>Lets the name of a player blink after a crime, until the crime is forgiven.</summary>
    public void nameColorBink2()
    {
        if (!bink) return;
        if (_endTime <= 0)
        {
            (bink, binkTime) = (false, 0);
            m_kOwner?.GetProperty()?.resetServerSteate(ServerState.ServerState_blindName);
            setNameColor();
            return;
        }
        _endTime -= Time.Delta;
        binkTime -= Time.Delta;
        if (binkTime > 0) return;
        binkTime = BlinkSeconds;
        if (nameLab is { } label)
            label.Color = label.Color == ColorConst.Color_Blue_Color ? ColorConst.Color_White_Color : ColorConst.Color_Blue_Color;
    }
}
