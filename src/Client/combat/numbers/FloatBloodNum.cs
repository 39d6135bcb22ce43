namespace Qinglan;

enum eHurtType
{
    normalHurt, doubleHurt, escapeHurt, withstandHurt, immunity, goblinMoney, golbinPoison, hpIncrease, eAbidanceHPMedicine,
    CSR_CRITICAL, CSR_LUCKY, CSR_CURE, mpHurt,
}

/// <summary>The numbers and words that rise over characters who are struck or healed. Only a few are made, and they are used again and
/// again.</summary>
sealed class FloatBloodNum
{
    const string Template = "UI/Prefab/Effect/FloatMsg/float_blood_num", Pools = "Common";
    const int Most = 30;

    /// <summary>Places beside the wanted one. A new number takes the first place at which it covers no other number.</summary>
    static readonly Vector2[] lanes = [new(0, 0), new(126, 10), new(-126, 10), new(63, 58), new(-63, 58), new(189, 58), new(-189, 58)];

    readonly List<FlootBloodBillBoard> m_Nums = [];

    public static FloatBloodNum Instance => One<FloatBloodNum>.Instance;

    /// <param name="parent">The point over which the number rises.</param>
    /// <param name="target">The struck character, who is only named in the log if there is no such point.</param>
    public void PlayFloatBood(bool isPlayer, int hurtNum, Node? parent, eHurtType type, Character? target)
    {
        if (!parent.Exists)
        {
            Log.Error(target is null ? "blood parent is null" : target.Node.Name + ":blood parent is null");
            return;
        }
        if (Pool.Named(Pools) is null)
        {
            Log.Info("CommonPool is null");
            return;
        }
        if (FightOverlay.Over(parent.WorldPosition) is not { } place || TakeIdle() is not { } number) return;
        number.BeginAt(FreePlace(number, number.PlaceOver(place)));
        number.setBloodNum(isPlayer, hurtNum, type);
        number.setTweenParam(type);
    }

    /// <summary>How many digits a number has; 0 for numbers below 1.</summary>
    public static int getNumCount(int number)
    {
        int count = 0;
        for (; number > 0; number /= 10) count++;
        return count;
    }

    /// <param name="digit">0 is the first of <paramref name="numCount"/> digits; -1 stands for the sign.</param>
    public static string getDigitSpName(bool isPlayer, int hurtNum, int digit, int numCount, eHurtType type)
    {
        var colour = type switch
        {
            eHurtType.doubleHurt or eHurtType.golbinPoison => Digits.Red,
            eHurtType.goblinMoney => Digits.Gold,
            eHurtType.hpIncrease => Digits.Green,
            _ => isPlayer ? Digits.Blue : Digits.Yellow,
        };
        if (digit >= 0) return colour[Digits.At(hurtNum, digit, numCount)];
        return hurtNum < 1 ? "" : type == eHurtType.hpIncrease ? colour.Plus : colour.Minus;
    }

    /// <summary>Writes a character's power, with a sprite for each digit.</summary>
    public static void setPowerSp(int power, IReadOnlyList<Image> sprites)
    {
        int count = getNumCount(power);
        for (int i = 0; i < sprites.Count; i++)
        {
            sprites[i].Node.Active = i < count;
            if (i < count) sprites[i].Sprite = Digits.Gold[Digits.At(power, i, count)];
        }
    }

    /// <summary>A number that is free for use; null while all are on the screen.</summary>
    FlootBloodBillBoard? TakeIdle()
    {
        m_Nums.RemoveAll(static number => !number.Exists);
        foreach (var number in m_Nums)
            if (!number.Node.Active)
            {
                number.Node.Active = true;
                return number;
            }
        if (m_Nums.Count >= Most || FightOverlay.Make(Template) is not { } made) return null;
        m_Nums.Add(made.GetOrAdd<FlootBloodBillBoard>());
        return m_Nums[^1];
    }

    /// <summary>The first free place for a number, or the wanted place if all are taken.</summary>
    Vector2 FreePlace(FlootBloodBillBoard number, Vector2 wanted)
    {
        foreach (var lane in lanes)
            if (!IsTaken(wanted + lane, number)) return wanted + lane;
        return wanted;
    }

    bool IsTaken(Vector2 place, FlootBloodBillBoard number)
    {
        foreach (var other in m_Nums)
            if (other != number && other.Exists && other.Covers(place)) return true;
        return false;
    }
}
