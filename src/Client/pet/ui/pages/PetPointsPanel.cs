namespace Qinglan;

/// <summary>Spreads a pet's free points over the four kinds, and shows what they would give, until the player confirms.</summary>
sealed class PetPointsPanel : PetPage
{
    const string NoPoints = "pet_strength_have_no_point";
    const int PointsOfLevel = 5;

    readonly int[] pending = new int[PetRules.PointKinds];
    /// <summary>The pet for which the panel was last drawn.</summary>
    PetDataVo? raised;
    /// <summary>True while the panel sets its sliders itself, which does not count as dragging.</summary>
    bool drawing;

    int Left => (Pets.SelectPetData?.PointN ?? 0) - GetUsePoint();

    public override void Wake()
    {
        InitAddPoint();
        InitalTraningInfoImprove();
    }

    void InitAddPoint()
    {
        RegistUIButton("close", AddPointPanelCloseCall);
        RegistUIButton("right/addPointButton", AdviceAddPoint);
    }

    void InitalTraningInfoImprove()
    {
        foreach (int kind in Enumerable.Range(0, pending.Length)) numberSlider(kind).Changed = value => Drag(kind, value);
    }

    public void AddPointBtnCall()
    {
        Active = true;
        DisplayImproveInfo();
    }

    void AddPointPanelCloseCall() => Active = false;

    /// <summary>Drops the points that are not confirmed, and shows the pet's own.</summary>
    public void DisplayImproveInfo()
    {
        ResetAddPoint();
        Redraw();
    }

    /// <param name="step">1 for one point more, -1 for one less.</param>
    public void ImproveStrengthRefurbish(int step, int index)
    {
        if (Pets.SelectPetData?.PointN is null or 0 || step > Left) PetWidgets.Tell(NoPoints);
        else pending[index] = Math.Max(pending[index] + step, 0);
        Redraw();
    }

    public void SendAskAddPoint()
    {
        if (Pets.SelectPetData is not { } pet) return;
        if (GetUsePoint() == 0) PetWidgets.Tell("pet_select_strength_add_pont");
        else Pets.SendAddEnhancePoint(WithPending(pet));
        DisplayImproveInfo();
    }

    protected override void Draw(PetDataVo pet)
    {
        if (pet != raised || Left < 0) ResetAddPoint();
        raised = pet;
        ShowAddPointAttribute(pet);
        DisplayImproveAttriibute(pet);
        DisplayImproveStrenth(pet);
    }

    void ShowAddPointAttribute(PetDataVo pet)
    {
        int[] totals = PetWidgets.setPetAtribute(pet);
        PetWidgets.Paint(Node, "left/pet/icon", PetWidgets.HeadOf(pet));
        Write("left/pet/name", pet.PetName);
        Write("left/pet/level", $"{pet.PetLv}级　评分 [fcb136]{pet.PetScore}[-]");
        foreach (int slot in PetSlot.Shown) Write($"left/attributes/{slot}/lable", PetWidgets.AttributeText(totals, slot));
    }

    /// <summary>Shows what the points that are not confirmed yet would add to the attributes.</summary>
    void DisplayImproveAttriibute(PetDataVo pet)
    {
        var traits = PetManager.TraitsOf(pet);
        var (now, then) = (new PetSheet(traits).Totals, new PetSheet(traits with { Points = WithPending(pet) }).Totals);
        foreach (int slot in PetSlot.Shown) Write($"left/attributes/{slot}/add", Gain(then[slot] - now[slot]));
    }

    void DisplayImproveStrenth(PetDataVo pet)
    {
        Write("right/potential/Label", Left);
        F<Cost>("right/resetCost").ShowItem((int)PetRules.ResetGrass, 1);
        drawing = true;
        for (int kind = 0; kind < pending.Length; kind++)
        {
            Write($"right/list/{kind}/num", PointsOf(pet, kind));
            Write($"right/list/{kind}/num/lable", Gain(pending[kind]));
            numberSlider(kind).Value = (float)(PointsOf(pet, kind) + pending[kind]) / GetMaxTotalNumber(pet);
        }
        drawing = false;
    }

    void Drag(int kind, float value)
    {
        if (drawing || Pets.SelectPetData is not { } pet) return;
        pending[kind] = Math.Clamp((int)(value * GetMaxTotalNumber(pet) + 0.5f) - PointsOf(pet, kind), 0, pending[kind] + Left);
        Redraw();
    }

    /// <summary>Spreads all remaining points at random.</summary>
    void AdviceAddPoint()
    {
        if (Left == 0) PetWidgets.Tell(NoPoints);
        for (int kind = 0; kind < pending.Length - 1; kind++) setPointRandom(kind, Dice.Shared.Next(Left));
        setPointRandom(pending.Length - 1, Left);
        Redraw();
    }

    void setPointRandom(int index, int num) => pending[index] += num;
    void ResetAddPoint() => Array.Clear(pending);
    int GetUsePoint() => pending.Sum();
    Slider numberSlider(int kind) => F<Slider>($"right/list/{kind}/scroll");
    int[] WithPending(PetDataVo pet) => [.. pending.Zip(pet.pet_Point, (added, had) => added + had)];

    static string Gain(int amount) => amount > 0 ? $"+{amount}" : "";
    static int PointsOf(PetDataVo pet, int kind) => pet.pet_Point[kind] + PetManager.TraitsOf(pet).Bonuses.addPointAttribute[kind];

    /// <summary>The points that a kind would have if it had been given every single one. This is the end of its slider.</summary>
    static int GetMaxTotalNumber(PetDataVo pet)
    {
        var kind = pet.SG_petItem;
        int first = ((int[])[kind.pet_habitus, kind.pet_mind, kind.pet_power, kind.pet_agility, 1]).Max();
        return first + PetManager.TraitsOf(pet).Bonuses.addPointAttribute.Sum() + PointsOfLevel * (pet.PetLv - 1);
    }
}
