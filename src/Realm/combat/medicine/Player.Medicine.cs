namespace Realm;

/// <summary>A lasting medicine at work, for the player and his clone: the health that each of its steps restores, and its end by the server's
/// clock.</summary>
sealed record Dose(byte Group, int Health, uint Until);

/// <summary>The role's medicines. They are saved, because the player could otherwise shorten a cooldown by logging out.</summary>
[Saved("medicine")]
sealed class MedicineState
{
    /// <summary>When the cooldown of each group of medicines ends.</summary>
    public Dictionary<int, uint> MedicineRests { get; init; } = [];
    public Dose? Dose { get; set; }
}

// How the player takes medicine.
sealed partial class Player
{
    const Result MedicineRests = (Result)(-99999718), DeadCannotDrink = (Result)(-99999672);
    const int DoseStep = 5, DoseSteps = 12;

    MedicineState Medicines => Role.State<MedicineState>();

    /// <summary>Uses a medicine. Returns Done, or why the player cannot take it; then nothing is used up.</summary>
    public Result Drink(ushort place)
    {
        if (ItemAt(place) is not { } medicine || medicine.Level > Level || Buffs.Holds) return Result.Failed;
        if (!Alive) return DeadCannotDrink;
        if (Instance is GloryBattle or Duel) return Result.NotAllowed;
        int group = medicine.Param6, amount = Math.Min(medicine.Param1, Missing(medicine.Type));
        uint now = Server.UnixTime;
        if (now < RestsUntil(medicine)) return MedicineRests;
        if (medicine.Type is eItemType.eFenShenHPMedicine or eItemType.eFenShenMPMedicine && Retinue.Clone is not { IsOut: true })
            return Retinue.Clone is { Status: CloneStatus.Fallen } ? CloneRefusal.Recovering : CloneRefusal.NotOut;
        bool lasts = medicine.Type == eItemType.eAbidanceHPMedicine;
        if (amount < 1 || (!lasts && Medicines.Dose?.Group == group) || Pay(Goods.At(place)).Refused) return Result.Failed;

        uint restsUntil = Medicines.MedicineRests[group] = now + (uint)medicine.Cooldown;
        if (lasts) StartDose(Medicines.Dose = new((byte)group, amount = medicine.Param1 / DoseSteps, now + DoseStep * DoseSteps));
        // The client drinks by itself as soon as it hears of a low bar, so it must know the cooldown before it hears of the new health.
        Send(MedicineMessages.Drunk(medicine, amount, restsUntil, lasts ? Medicines.Dose!.Until : 0));
        if (!lasts) Restore(medicine.Type, amount);
        return Result.Done;
    }

    /// <summary>Called after the login: tells the client which medicines are still on cooldown. It would otherwise offer all of them.</summary>
    public void TellMedicineRests()
    {
        foreach (var medicine in Server.Rows<Item>().Where(static item => item.Cooldown > 0).DistinctBy(static item => item.Param6))
            if (RestsUntil(medicine) is var until && until > Server.UnixTime) Send(MedicineMessages.Rests(medicine, until));
    }

    /// <summary>Called after the login: a lasting medicine that the player took before works on.</summary>
    public void ResumeDose()
    {
        if (Medicines.Dose is { } old && HasWornOff(old)) Medicines.Dose = null;
        if (Medicines.Dose is not { } dose) return;
        Send(MedicineMessages.Lasts(dose));
        StartDose(dose);
    }

    /// <summary>How much health, mana or anger a medicine of this type could give now; 0 for all other items.</summary>
    public int Missing(eItemType type) => type switch
    {
        eItemType.eHPMedicine => MaxHp - Hp,
        eItemType.eAbidanceHPMedicine => Missing(eItemType.eHPMedicine) + Missing(eItemType.eFenShenHPMedicine),
        eItemType.eMPMedicine => MaxMp - Mp,
        eItemType.eAngerMedicine when !IsTransformed => FightGains.MostAnger - Anger,
        eItemType.eFenShenHPMedicine when Retinue.Clone is { IsOut: true, Alive: true } clone => clone.MaxHp - clone.Hp,
        eItemType.eFenShenMPMedicine when Retinue.Clone is { IsOut: true, Alive: true } clone => clone.MaxMp - clone.Mp,
        _ => 0,
    };

    public void Restore(eItemType type, int amount)
    {
        if (type == eItemType.eMPMedicine) Send(FightMessages.Mana(this, Mp += amount));
        else if (type == eItemType.eAngerMedicine) AddAnger(amount);
        else if (type == eItemType.eFenShenHPMedicine) Retinue.Clone?.Restore(amount, 0);
        else if (type == eItemType.eFenShenMPMedicine) Retinue.Clone?.Restore(0, amount);
        else
        {
            Heal(amount);
            TellHealth(Hp);
        }
    }

    /// <summary>When the cooldown of this medicine's group ends. It has ended if that is not after the present time.</summary>
    uint RestsUntil(Item medicine) => Server.Credible(Medicines.MedicineRests.GetValueOrDefault(medicine.Param6), medicine.Cooldown);

    bool HasWornOff(Dose dose) => Server.Credible(dose.Until, DoseStep * DoseSteps) <= Server.UnixTime;

    void StartDose(Dose dose) => Server.Timers.Every(DoseStep, () =>
    {
        if (!ReferenceEquals(dose, Medicines.Dose) || !IsOnline) return false;
        foreach (var whose in (ReadOnlySpan<eItemType>)[eItemType.eHPMedicine, eItemType.eFenShenHPMedicine])
            if (Recovers && Missing(whose) > 0) Restore(whose, dose.Health);
        if (!HasWornOff(dose)) return true;
        Medicines.Dose = null;
        Send(MedicineMessages.WornOff(dose));
        return false;
    });
}
