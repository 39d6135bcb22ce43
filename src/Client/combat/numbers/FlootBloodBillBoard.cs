using static Qinglan.eHurtType;

namespace Qinglan;

/// <summary>One number or word: it leaps out, rises and fades.</summary>
sealed class FlootBloodBillBoard : Component
{
    /// <summary>The motions are measured in half heights of the design, of so many units, and a sprite's unit is a twentieth of that.</summary>
    const float HalfHeight = 320, SpriteScale = HalfHeight * 0.05f;
    const float ScaleSeconds = 0.3f, FadeSeconds = 1.3f, FreshSeconds = 0.7f;
    /// <summary>Of a number with four digits.</summary>
    static readonly Vector2 room = new(124, 46);

    /// <summary>From one size to another, and from one height to another in so many seconds.</summary>
    readonly record struct Motion(float FromSize, float ToSize, float Low, float High, float Seconds);
    static readonly Motion normal = new(0.15f, 0.07f, 0.1f, 0.6f, 1.6f), especially = new(0.04f, 0.1f, 0.1f, 0.3f, 0.8f);

    FlootBloodSprite fbs = null!;
    Vector3 start;
    double begun;

    /// <summary>Where it begins, in the units of the interface.</summary>
    public Vector2 Origin => start.AsVector2();

    public IReadOnlyList<string> Shown => fbs.bloodNums;

    public override void Wake() => fbs = Node.All<FlootBloodSprite>(inactive: true)[0];

    public void Place(Vector3 onScreen)
    {
        Node.WorldPosition = onScreen;
        (start, begun) = (Node.LocalPosition, Time.Now);
    }

    public void MakeWay(Vector2 aside) => start += new Vector3(aside, 0);

    /// <summary>Whether a number that begins at this place would hide it. After a while it has risen and faded enough.</summary>
    public bool Covers(Vector2 place)
    {
        float age = (float)(Time.Now - begun);
        var apart = Vector2.Abs(place - start.AsVector2() - new Vector2(0, age * HalfHeight * (normal.High - normal.Low) / normal.Seconds));
        return Node.Active && age < FreshSeconds && apart.X < room.X && apart.Y < room.Y;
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

    /// <summary>Sends it on its way. At the end the number is free again.</summary>
    public void setTweenParam(eHurtType type)
    {
        if (type is normalHurt or doubleHurt or hpIncrease or mpHurt) Fly(normal);
        else if (WordOf(type) is not null) Fly(especially);
        var fade = Tween.Fade(fbs.Node, FadeSeconds, 1, 0);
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

    void Fly(in Motion motion)
    {
        Tween.Scale(Node, ScaleSeconds, new(motion.FromSize * SpriteScale), new(motion.ToSize * SpriteScale));
        var up = new Vector3(0, HalfHeight, 0);
        Tween.Move(Node, motion.Seconds, start + up * motion.Low, start + up * motion.High);
    }

    /// <param name="colour">Null for no number. One below 0 has neither sign nor digits.</param>
    void Write(string? word, int number, Digits? colour)
    {
        var names = fbs.bloodNums;
        names.Clear();
        if (word is not null) names.Add(word);
        if (colour is not null && number >= 0)
        {
            names.Add(colour == Digits.Green ? colour.Plus : colour.Minus);
            int count = Math.Max(FloatBloodNum.getNumCount(number), 1);
            for (int i = 0; i < count; i++) names.Add(colour[Digits.At(number, i, count)]);
        }
        fbs.OnRender();
    }
}
