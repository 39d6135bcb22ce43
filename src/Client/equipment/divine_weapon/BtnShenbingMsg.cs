/*
 * Maps button names to actions for the divine weapon's panels. Most actions send a request through
 * ShenBingManager, while the others only change what the window shows. A click changes no weapon
 * state here: the new state comes with the server's messages, which ShenBingManager applies.
 */
using static Qinglan.GCAskShenbing;

namespace Qinglan;

/// <summary>The buttons of all panels of the divine weapon.</summary>
sealed class BtnShenbingMsg : Buttons
{
    static ShenBingManager Weapon => ShenBingManager.Instance;
    /// <summary>
    /// Read anew at each click; the handlers that use it need an existing window.
    /// </summary>
    static ShenBingView View => ShenBingView._instance!;

    protected override Dictionary<string, Action> Clicks
    {
        get
        {
            Dictionary<string, Action> clicks = new()
            {
                ["btn_hechen"] = () => Weapon.AskShengbing(Compose, 0),
                ["btn_shenji"] = () => Weapon.AskShengbing(LevelUp, 0),
                ["btn_qianghua"] = () => Weapon.AskShengbing(Strengthen, View.IsUseLuckyStone),
                ["btn_tupo"] = AskBreakthrough,
                ["btn_huanhua"] = AskAvatar,
                ["btn_huanhua_resolve"] = () => Weapon.AskShengbing(UseAvatar, 0),
                ["btnSelectType1"] = () => View.ClickAvaterTypeBtn(1),
                ["btnSelectType2"] = () => View.ClickAvaterTypeBtn(2),
            };
            // The index counts from 0, as the Refine request expects, so the third element sends
            // 2. Each pass has its own variables, so each handler keeps its own number.
            foreach (var (type, element) in ShenBingView.Elements.Index())
            {
                clicks[$"{element.Key}_icon"] = () => ChooseElement(type);
                clicks[$"btn_xuelian_{element.Key}"] = () => Weapon.AskShengbing(Refine, type);
            }
            return clicks;
        }
    }

    static void ChooseElement(int type)
    {
        View.baozhu_select_state = type;
        View.SwitchBaozhu();
    }

    static void AskBreakthrough()
    {
        if (ShenBingView.IsTupoable()) Weapon.AskShengbing(BreakThrough, 0);
        else ViewHelper.DisplayMessage("血炼未满，无法突破！");
    }

    /// <summary>
    /// An avatar is seen in place of a worn weapon, so one must be worn. Sending 0 instead, as
    /// btn_huanhua_resolve does, ends the use.
    /// </summary>
    static void AskAvatar()
    {
        if (CharacterPlayer.character_property.weapon != 0) Weapon.AskShengbing(UseAvatar, View.curr_select_id);
        else ViewHelper.DisplayMessageLanguage("eArtifact_HaveNoWeapon");
    }
}

/// <summary>An entry of the list of avatars, named by its position.</summary>
sealed class BtnHuanhuaMsg : Component
{
    public override void OnClick() => ShenBingView._instance?.Preview(Node.Number());
}
