namespace Qinglan;

// What the board shows for each kind of character.
partial class HUD
{
    static readonly Color friendly = Color.Hex("4fdc5c"), hostile = Color.Hex("ef4b45");

    int health = -1;

    void Fill(HeadBoard board, Character owner, CharacterBaseProperty record)
    {
        board.nameLab.Text = record.GetName() ?? "";
        switch (_MyHctType)
        {
            case HUD_CHARACTER_TYPE.HCT_PLAYER:
                board.nameLab.Color = ColorOf(owner, record);
                ShowOrHideNames();
                Mask(owner, "HideFace");
                break;
            case HUD_CHARACTER_TYPE.HCT_MONSTER when owner is CharacterMonster:
                (board.nameLab.Text, board.nameLab.Color) =
                    BattltprotectLifeTree.Instance.BoardOf(record.GetInstanceID()) ?? (board.nameLab.Text, ColorOf(owner, record));
                ShowFlagGuild();
                break;
            case HUD_CHARACTER_TYPE.HCT_FAIRY or HUD_CHARACTER_TYPE.HCT_DISTORTION:
                board.nameLab.Color = ColorConst.Color_Green_Color;
                if (owner is Carrier { owner: { } rider } && rider.HaveHideFaceBuff() && rider.GetProperty()?.GetName() is { Length: > 0 } name)
                    board.nameLab.Text = board.nameLab.Text.Replace(name, LanguageManager.GetText("HideFace"));
                break;
            default:
                board.nameLab.Color = ColorConst.Color_Green_Color;
                if (MasterOf(owner) is { } master) Mask(master, MaskOf(_MyHctType));
                break;
        }
    }

    public void ChangeNameColor(Color color)
    {
        if (nameLab is { } label) label.Color = color;
    }

    /// <summary>The colour of the name. Where sides fight each other, it tells to which side the character belongs.</summary>
    static Color ColorOf(Character owner, CharacterBaseProperty record)
    {
        var mine = CharacterPlayer.character_property;
        bool friend = mine.BInSameFaction(owner, false, false);
        if (owner is CharacterMonster)
            return friend ? ColorConst.Color_Green_Color
                : Global.IsInShowHpBarMap() || Global.InKingCityMap() ? ColorConst.Color_Red_Color
                : NameColors.OfMonster(record.getLevel(), mine.getLevel());
        return ColorOfSide(owner) ?? NameColors.OfPlayer(record.pkValue);
    }

    /// <summary>The colour for the character's side. Null for the player himself, and on maps without sides.</summary>
    static Color? ColorOfSide(Character owner)
    {
        if (owner is not CharacterPlayerOther) return null;
        if (Global.InMapType(MapCate.Arena)) return ColorConst.Color_Red_Color;
        if (!Global.InFactionMap() && !Global.InKingCityMap() && !Global.InMapType(MapCate.WudaohuiFight)) return null;
        return CharacterPlayer.character_property.BInSameFaction(owner, false, false) ? ColorConst.ColorOtherName_Color : ColorConst.Color_Red_Color;
    }

    public static uint FactionOf(CharacterBaseProperty record) =>
        record is CharacterOtherProperty other ? other.faction : CharacterPlayer.character_property.faction;

    static Character? MasterOf(Character owner) => (owner as ICompanion)?.Master;

    static string MaskOf(HUD_CHARACTER_TYPE type) => type switch
    {
        HUD_CHARACTER_TYPE.HCT_FENSHEN => "HideFaceFenShen",
        HUD_CHARACTER_TYPE.HCT_XianTong => "XT_HideFace",
        _ => "HideFacePet",
    };

    void Mask(Character who, string text)
    {
        if (who.HaveHideFaceBuff() && nameLab is { } label) label.Text = LanguageManager.GetText(text);
    }

    /// <summary>Shows the health bar. It is red for monsters that are not on the player's side, and green for all others. Companions have no
    /// bar.</summary>
    void ShowHealth(HeadBoard board)
    {
        if (_MyHctType > HUD_CHARACTER_TYPE.HCT_MONSTER || m_kOwner?.GetProperty() is not { } record) return;
        // The percentage is rounded up, so that everybody who is alive has a bar.
        int now = record.getHPMax() > 0 ? (int)Math.Ceiling(100.0 * record.getHP() / record.getHPMax()) : 0;
        if (now == health) return;
        health = now;
        bool friend = m_kOwner is not CharacterMonster || CharacterPlayer.character_property.BInSameFaction(m_kOwner, false, false);
        (board.health.Mode, board.health.Fill, board.health.Color) = (FillMode.Horizontal, now / 100f, friend ? friendly : hostile);
        board.hp.Active = now > 0;
    }

    /// <summary>Shows or hides the mark of a fighter in a glory field who has little health left.</summary>
    public void UpdateHpSprite(bool show)
    {
        if (Board is { } board) board.lowBloodSpr.Active = show;
    }

    /// <summary>Shows the name of the guild that holds a flag. Flags are monsters.</summary>
    public void ShowFlagGuild()
    {
        if (Flag is not { } flag || Board is not { } board) return;
        string guild = CityWarManager.Instance.GetFlagGuildByID((int)flag.type);
        if (guild.Length == 0) return;
        board.guildLab.Text = guild;
        board.guildLab.Node.Active = true;
    }

    MonsterProperty? Flag => m_kOwner?.GetProperty() is MonsterProperty { type: > MonsterProperty.MONSTER_LEVEL_TYPE.MLT_BOSS } flag ? flag : null;
}
