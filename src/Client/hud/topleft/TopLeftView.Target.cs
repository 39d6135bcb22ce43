/*
 * Fills a panel with a character's name, level, health and head. DisPlayTargetInfo writes the
 * contents but does not make the panel visible, which is left to ShowOrHideTarget. While the panel
 * is active, updateTargetHp refreshes the bar alone, and relies on its caller to pass the
 * character on show.
 */
namespace Qinglan;

// A small target panel that only Lua scripts may show. The game itself uses the panels of the main window.
partial class TopLeftView
{
    [Child("target")] Node target = null!;
    [Child("target/player/target")] Image targetHead = null!;
    [Child("target/data/Healt Bar_HP")] HealthBar targetHp = null!;

    public void DisPlayTargetInfo(Character _charact)
    {
        if (_charact.GetProperty() is not { } record) return;
        target.Get<Label>("player/lbl_name").Text = record.GetName() ?? "";
        target.Get<Label>("player/lbl_level").Text = $"{record.getLevel()}";
        targetHp.Set(record.getHP(), record.getHPMax());
        // Other kinds get only the name, level and bar. The head and the talk target stay as they
        // were.
        if (record is not (MonsterProperty or CharacterOtherProperty or PetProperty)) return;
        if (_charact is not ICompanion { Master: null }) TalkSendManager.Instance.wordTarget = _charact;
        targetHead.Node.Get<HitBox>().Enabled = record is CharacterOtherProperty;
        targetHead.Sprite = HeadOf(record) ?? targetHead.Sprite;
        targetHead.Texture = TargetInfoView.OwnPortrait(record);
    }

    public void ShowOrHideTarget(bool visb)
    {
        // Hiding works on all maps and closes the player menu too. Showing does nothing on
        // LifeTree and Guild maps.
        if (!visb) HideCheck();
        if (!visb || !(Global.InMapType(MapCate.LifeTree) || Global.InMapType(MapCate.Guild))) target.Active = visb;
    }

    public void updateTargetHp(Character character)
    {
        if (target.Active && character.GetProperty() is { } record) targetHp.Set(record.getHP(), record.getHPMax());
    }

    /// <summary>
    /// The type is tested first, so the ids matter only for types above MLT_BOSS. Null makes the
    /// caller keep the old sprite.
    /// </summary>
    static string? HeadOf(CharacterBaseProperty record) => record switch
    {
        MonsterProperty { type: <= MonsterProperty.MONSTER_LEVEL_TYPE.MLT_BOSS } monster => $"target_head{(int)monster.type + 1}",
        MonsterProperty { template_id: 900111 or 900112 or 900201 } => "target_head4",
        MonsterProperty { template_id: 900113 or 900202 } => "target_head5",
        CharacterOtherProperty => ViewHelper.GetStringByCareerAndSex(record.getCareer(), TargetInfoView.SexOf(record)),
        PetProperty => "target_headpet",
        _ => null,
    };
}
