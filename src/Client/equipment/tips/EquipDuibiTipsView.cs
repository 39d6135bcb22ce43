namespace Qinglan;

/// <summary>The tips of the worn piece, shown beside those of a piece from the bag that could take its place.</summary>
sealed class EquipDuibiTipsView : TipsView
{
    const string LEVEL_FORMAT = " + {0}";

    [Child("equiptips")] Node frame = null!;
    [Child("equiptipsPositionLeft")] Node left = null!;

    static TipsManager Tips => TipsManager.Instance;

    /// <param name="args">The <see cref="ItemInfo"/> of the worn piece.</param>
    public override void OnOpneUI(object? args)
    {
        base.OnOpneUI(args);
        if (args is not ItemInfo info) return;
        var piece = TipsPieces.Owned(info) ?? EquipmentStruct.OfKind(info.Id);
        var options = new SheetOptions(LEVEL_FORMAT, piece.bBind, PiecePlace.Worn, Tapped(piece.IsForPets), TipsPieces.SocketsOf(piece));
        frame.GetOrAdd<EquipSheet>().Show(piece, options);
        if (Tips._showTipsDuibi) StandBesideTips();
    }

    /// <summary>Closes these tips on a press elsewhere, unless they stand beside other tips: those then close both.</summary>
    public override void Update()
    {
        if (!Tips._showTipsDuibi) CheckShowOrHide();
    }

    /// <summary>Puts the tops of both tips at the same height, so that the two pieces can be compared line by line.</summary>
    void StandBesideTips()
    {
        frame.LocalPosition = left.LocalPosition;
        if (DescriptionView._instance?.F("equiptips") is not { } other) return;
        float step = (other.Get<Image>("bg").Size.Y - frame.Get<Image>("bg").Size.Y) / 2, middle = left.LocalPosition.Y;
        frame.LocalPosition = frame.LocalPosition with { Y = middle + Math.Max(step, 0) };
        other.LocalPosition = other.LocalPosition with { Y = middle + Math.Max(-step, 0) };
    }

    /// <summary>The piece in the tips beside these.</summary>
    static EquipmentStruct? Tapped(bool forPets) => !Tips._showTipsDuibi ? null
        : forPets ? PetManager.Instance.GetPetEquipMentInBagByInstanceId(Tips.Iteminfo?.InstanceId ?? 0)
        : EquipmentManager.GetInstance().GetDataByItemId((int)Tips._instanced);
}
