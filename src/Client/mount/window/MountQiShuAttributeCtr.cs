/*
 * Draws the practice page from the manager's CurServerData and the unlock rows of the player's
 * career; it keeps no progress of its own. Redraw refreshes texts, columns, cost and progress bar,
 * while ShowBaGua and ResetBaGua handle the lit signs. The sign pieces are loaded in Wake and may
 * arrive after the first draw, so both of these do nothing until the pieces exist, and the load
 * itself ends with a reset. Totals is also the input for the combat power in MountPower.
 */
namespace Qinglan;

/// <summary>The practice of the riding art: what it has given, what the next step gives and costs, and the eight signs.</summary>
sealed class MountQiShuAttributeCtr : UIBase
{
    const string Pieces = "Effect/Prefab/UI/ui_bagua_liang_1", Burst = "Effect/Prefab/UI/ui_bagua_boom";
    const string Sign = "Effect/Prefab/UI/ui_bagua/bagua";
    const float PiecesScale = 440, BurstSeconds = 2;
    const int Slots = 6;

    Node? pieces, burst;

    static MountServerSKill Art => MountManager.Instance.CurServerData;

    /// <summary>
    /// The rows must stand in stage order, since Current finds its row by position.
    /// </summary>
    static List<MountUnLockVo> CareerRows =>
        MountManager.Instance.mountUnLockList.FindAll(row => row.occupation == (int)CharacterPlayer.character_property.getCareer());

    /// <summary>
    /// Level 1 reads entry 0. Level 0, or a level beyond the rows, gives null, which the callers
    /// handle.
    /// </summary>
    static MountUnLockVo? Current => CareerRows.ElementAtOrDefault(Art.mountSkillLevel - 1);
    static bool IsFull => Art.mountSkillLevel >= RidingStage.Last;
    static uint OwnedItems => ItemManager.GetInstance().GetItemNumById(MountManager.RideSkillItem1);

    /// <summary>What the riding art has given in total, in the order in which the first stage raises the attributes.</summary>
    public static List<(int Type, int Amount)> Totals()
    {
        var totals = RidingStage.Totals(CareerRows.ConvertAll(row => row.Stage), Art.mountSkillLevel, Art.Steps);
        // The order comes from the first row of the whole list, not from the career's rows.
        // MountPower pairs these entries with its weights by position, so a changed order would
        // give wrong power. A type not raised yet is listed with amount 0.
        return [.. MountManager.Instance.mountUnLockList.Take(1).SelectMany(row => row.Stage.Places).Select(place => place.Type)
            .Distinct().Take(Slots).Select(type => (type, totals.GetValueOrDefault(type)))];
    }

    public override void Wake()
    {
        F<ItemCell>("Right/practice/item").Show(MountManager.RideSkillItem1);
        F<Cost>("Right/practice/gold").ShowBalance(eGoldType.gold);
        Load(Sign, "Left/model", _ => { });
        Load(Pieces, "Left/bg", made =>
        {
            (pieces, made.LocalScale) = (made, new(PiecesScale));
            ResetBaGua();
        });
    }

    public override void OnEnable()
    {
        base.OnEnable();
        FollowWealth(UpdateItem);
    }

    public void Redraw()
    {
        F<Label>("Right/level").Text = $"{Art.mountSkillLevel}阶骑术";
        (F("Right/practice").Active, F("Right/full").Active) = (!IsFull, IsFull);
        // Without a row, only the stage label and the choice between the practice and full panels
        // are updated.
        if (Current is not { } row) return;
        bool tooYoung = CharacterPlayer.character_property.getLevel() < row.rolelevel;
        F<Label>("Right/needLevel").Text = tooYoung && !IsFull ? ColorConst.Format(ColorConst.Color_Red, $"{row.rolelevel}级可继续修习") : "";
        // The default gain has type 0, so no row is marked as raised unless an attribute has that
        // number.
        ShowColumn("Right/totalAttribute", default);
        ShowColumn("Right/nextAttribute", IsFull ? default : row.Stage.GainAfter(Art.Steps));
        F<Cost>("Right/practice/cost").Show(eGoldType.gold, row.Stage.CostAfter(Art.Steps));
        UpdateItem();
        SetMask();
    }

    /// <summary>
    /// Without a current row the comparison with null is false, so the message key is passed to
    /// Refuses just as when items are short.
    /// </summary>
    public bool IsItemEnough() => !MountManager.Refuses(OwnedItems >= Current?.number2 ? null : "MOUNT_SKILL_ITEM_NOTENOUGH");

    public void SetMask()
    {
        if (Current?.Stage.Steps is { } steps)
            ViewHelper.ShowProgress(F<Slider>("Right/progress"), F<Label>("Right/progress/Label"), IsFull ? steps : Art.Steps, steps);
    }

    /// <summary>Lights a piece with a flash. The eighth ends the cycle in a burst.</summary>
    public void ShowBaGua(int piece)
    {
        if (!pieces.Exists) return;
        Light(piece, lit: true, flash: true);
        if (piece < RidingStage.Pieces) return;
        // Earlier pieces are lit again without their flash, so that the whole circle shows under
        // the burst.
        for (int before = 1; before < piece; before++) Light(before, lit: true, flash: false);
        burst?.Destroy();
        Load(Burst, "Left/bg", made => burst = made);
        // The reset reads the progress valid when the time is up, so pieces gained during the
        // burst stay lit.
        After(BurstSeconds, ResetBaGua);
    }

    /// <summary>Shows the pieces of the current cycle.</summary>
    public void ResetBaGua()
    {
        burst?.Destroy();
        burst = null;
        if (!pieces.Exists) return;
        // With a progress of 3, pieces 1 to 3 are lit and the others dark. At the last stage all
        // are dark.
        for (int piece = 1; piece <= RidingStage.Pieces; piece++) Light(piece, !IsFull && piece <= Art.mountSkillLevelProgress8, flash: false);
    }

    void UpdateItem()
    {
        int need = Current?.number2 ?? 0;
        F<Label>("Right/practice/Label").Text = ColorConst.Format(OwnedItems < need ? "f61515" : "37E532", $"{OwnedItems}/{need}");
    }

    /// <summary>
    /// Only the row whose type equals the gain's is coloured and includes the gain: a total of 120
    /// with a gain of 15 shows 135, while the other rows show their plain totals.
    /// </summary>
    void ShowColumn(string path, (int Type, int Amount) gain) => ViewHelper.FormatTemplate(F($"{path}/row"), F($"{path}/rows"), Totals(), (total, row) =>
    {
        row.Get<Label>("name").Text = Global.GetPropertyString(total.Type, true);
        row.Get<Label>("number").Text = total.Type == gain.Type ? ColorConst.FormatAdd("37E532", $"{total.Amount + gain.Amount}") : $"+{total.Amount}";
    });

    /// <summary>
    /// Finds the piece by its number as node name and flashes it by switching on its child nodes.
    /// Callers check first that the pieces exist.
    /// </summary>
    void Light(int piece, bool lit, bool flash)
    {
        var sign = pieces!.Find($"{piece}");
        sign.Active = lit;
        foreach (var effect in sign.Children) effect.Active = flash;
    }

    void Load(string effect, string place, Action<Node> made) => BundleMemManager.Instance.loadTemplate(effect, template =>
    {
        // The window may be gone when the template arrives, so its node is checked before anything
        // is created under it.
        if (template is not null && Node.Exists) made(template.Create(F(place)));
    });
}
