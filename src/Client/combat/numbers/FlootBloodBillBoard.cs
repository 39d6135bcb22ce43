using static Qinglan.eHurtType;

namespace Qinglan;

/// <summary>One number or word: it leaps out, rises and fades.</summary>
sealed class FlootBloodBillBoard : Component
{
    /// <summary>What a motion's heights and sizes of 1 are: units of the interface, and times the sprite's own size.</summary>
    const float Height = 190, Sprites = 12.5f;
    const float Leap = 0.3f, Life = 1.3f, Strong = 1.15f, Critical = 1.5f;

    /// <param name="From">Size at the blow.</param>
    /// <param name="To">Size at which it flies.</param>
    readonly record struct Motion(float From, float To, float Low, float High, float Seconds);
    static readonly Motion normal = new(0.14f, 0.07f, 0.2f, 0.6f, 1.6f), especially = new(0.04f, 0.06f, 0.2f, 0.4f, 0.8f);

    FlootBloodSprite fbs = null!;
    Vector3 start;
    /// <summary>What it shows if that is a wound; else -1.</summary>
    int wound;

    /// <summary>The point of a figure over which it has begun, and the frame.</summary>
    public (Node? Point, int Frame) Origin { get; private set; }
    public IReadOnlyList<string> Shown => fbs.bloodNums;

    public override void Wake() => fbs = Node.All<FlootBloodSprite>(inactive: true)[0];

    /// <param name="aside">Units by which it makes way for those that have begun before it.</param>
    public void Place(Node point, Vector3 onScreen, Vector2 aside)
    {
        Node.WorldPosition = onScreen;
        (Origin, start) = ((point, Time.Frame), Node.LocalPosition + new Vector3(aside, 0));
    }

    public void setBloodNum(bool isPlayer, int hurtNum, eHurtType type) => Write(WordOf(type), hurtNum, type switch
    {
        normalHurt or doubleHurt => Digits.Red,
        hpIncrease => Digits.Green,
        mpHurt => Digits.Purple,
        _ => null,
    });

    /// <summary>For scripts: strong and parried blows have their word and their number in one row.</summary>
    public void setBloodNum1(bool isPlayer, int hurtNum, eHurtType type)
    {
        switch (type)
        {
            case doubleHurt: Write("number_baoji", hurtNum, Digits.Red); break;
            case escapeHurt or withstandHurt: Write("number_zhaojia", hurtNum, type == withstandHurt ? Digits.Red : null); break;
            case normalHurt or immunity or hpIncrease or mpHurt: setBloodNum(isPlayer, hurtNum, type); break;
            default: Write(null, 0, null); break;
        }
    }

    /// <summary>A wound turns out to be critical or lucky: the word joins its number, in one colour and larger than all others.
    /// False if this is no wound.</summary>
    public bool Crown(eHurtType type)
    {
        if (wound < 0) return false;
        Write(WordOf(type), wound, type == CSR_CRITICAL ? Digits.Flame : Digits.Gold, signed: false);
        Fly(normal, type == CSR_CRITICAL ? Critical : Strong);
        return true;
    }

    /// <summary>Sends it on its way. At the end the number is free again.</summary>
    public void setTweenParam(eHurtType type)
    {
        if (type is normalHurt or doubleHurt or hpIncrease or mpHurt) Fly(normal, type == doubleHurt ? Strong : 1);
        else if (fbs.bloodNums.Count > 0) Fly(especially, 1);
        var fade = Tween.Fade(fbs.Node, Life, 1, 0, LateFade);
        fade.Finished ??= DestoryObj;
    }

    public void DestoryObj() => Node.Active = false;

    static string? WordOf(eHurtType type) => type switch
    {
        escapeHurt => "number_Miss",
        withstandHurt => "number_parry",
        immunity => "number_mianyi",
        eAbidanceHPMedicine => "number_absorb",
        CSR_CRITICAL => "number_Fcritical",
        CSR_LUCKY => "number_Lcritical",
        _ => null,
    };

    /// <summary>Readable for most of its life.</summary>
    static float LateFade(float part) => part * part * part * part;

    void Fly(in Motion motion, float size)
    {
        size *= Sprites;
        Tween.Scale(Node, Leap, new(motion.From * size), new(motion.To * size), Ease.Out);
        var up = new Vector3(0, Height, 0);
        Tween.Move(Node, motion.Seconds, start + up * motion.Low, start + up * motion.High, Ease.Out);
    }

    /// <param name="colour">Null for no number. One below 0 has neither sign nor digits.</param>
    void Write(string? word, int number, Digits? colour, bool signed = true)
    {
        var names = fbs.bloodNums;
        names.Clear();
        if (word is not null) names.Add(word);
        wound = word is null && colour is not null && colour != Digits.Green ? number : -1;
        if (colour is not null && number >= 0)
        {
            if (signed) names.Add(colour == Digits.Green ? colour.Plus : colour.Minus);
            int count = Math.Max(FloatBloodNum.getNumCount(number), 1);
            for (int i = 0; i < count; i++) names.Add(colour[Digits.At(number, i, count)]);
        }
        fbs.OnRender();
    }
}
