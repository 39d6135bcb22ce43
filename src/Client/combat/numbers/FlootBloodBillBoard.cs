using static Qinglan.eHurtType;

namespace Qinglan;

/// <summary>One number or word: it leaps out, rises and fades.</summary>
sealed class FlootBloodBillBoard : Component
{
    /// <summary>Half the height, in units, for which the interface is drawn. It is the measure for the motions of numbers, and a twentieth of it for
    /// the size of their sprites.</summary>
    const float HalfHeight = 320, SpriteScale = HalfHeight * 0.05f;
    const float Above = 0.1f * HalfHeight, ScaleSeconds = 0.3f, FadeSeconds = 1.3f, FreshSeconds = 0.7f;
    /// <summary>Units that the buttons take up at the upper edge, and the least distance that a number rises below them.</summary>
    const float Buttons = 150, LeastRise = 60;
    /// <summary>The room that a number with four digits takes up.</summary>
    static readonly Vector2 room = new(124, 46);

    /// <summary>How a number grows or shrinks, how high it rises, and in how many seconds.</summary>
    readonly record struct Motion(float FromSize, float ToSize, float Rise, float Seconds);
    static readonly Motion normal = new(0.15f, 0.07f, 0.5f, 1.6f), especially = new(0.04f, 0.1f, 0.2f, 0.8f);

    FlootBloodSprite fbs = null!;
    float top;
    double begun;

    public IReadOnlyList<string> Shown => fbs.bloodNums;

    public override void Wake() => fbs = Node.All<FlootBloodSprite>(inactive: true)[0];

    /// <summary>The place at which the number should begin, in units of the interface: over this point, but below the buttons.</summary>
    public Vector2 PlaceOver(Vector3 onScreen)
    {
        Node.WorldPosition = onScreen;
        top = (Node.Root.GetOrNull<UiRoot>()?.Size.Y ?? 2 * HalfHeight) / 2 - Buttons;
        return new(Node.LocalPosition.X, MathF.Min(Node.LocalPosition.Y + Above, top - LeastRise));
    }

    public void BeginAt(Vector2 place) => (Node.LocalPosition, begun) = (new(place, 0), Time.Now);

    /// <summary>Whether a new number at this place would hide this one. After a while this number has faded enough not to matter.</summary>
    public bool Covers(Vector2 place)
    {
        var apart = Vector2.Abs(place - Node.LocalPosition.AsVector2());
        return Node.Active && Time.Now - begun < FreshSeconds && apart.X < room.X && apart.Y < room.Y;
    }

    public void setBloodNum(bool isPlayer, int hurtNum, eHurtType type) => Write(WordOf(type), hurtNum, type switch
    {
        normalHurt or doubleHurt => Digits.Red,
        hpIncrease => Digits.Green,
        mpHurt => Digits.Purple,
        goblinMoney => Digits.Gold,
        _ => null,
    });

    /// <summary>For scripts: critical and parried blows show their word and their number in one row.</summary>
    public void setBloodNum1(bool isPlayer, int hurtNum, eHurtType type)
    {
        switch (type)
        {
            case doubleHurt: Write("number_baoji", hurtNum, Digits.Red); break;
            case escapeHurt or withstandHurt: Write("number_zhaojia", hurtNum, type == withstandHurt ? Digits.Red : null); break;
            case normalHurt or immunity or hpIncrease or mpHurt or goblinMoney: setBloodNum(isPlayer, hurtNum, type); break;
            default: Write(null, 0, null); break;
        }
    }

    /// <summary>Starts the number's motion. At its end the number is free for the next blow.</summary>
    public void setTweenParam(eHurtType type)
    {
        if (type is normalHurt or doubleHurt or hpIncrease or mpHurt or goblinMoney) Fly(normal);
        else if (WordOf(type) is not null) Fly(especially);
        var fade = Tween.Fade(fbs.Node, FadeSeconds, 1, 0, Ease.In);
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
        var begin = Node.LocalPosition;
        Tween.Move(Node, motion.Seconds, begin, begin with { Y = MathF.Max(begin.Y, MathF.Min(begin.Y + HalfHeight * motion.Rise, top)) });
    }

    /// <param name="colour">The colour of the digits; null writes no number. Numbers below 0 are written only in gold, where they stand for a
    /// gain.</param>
    void Write(string? word, int number, Digits? colour)
    {
        var names = fbs.bloodNums;
        names.Clear();
        if (word is not null) names.Add(word);
        bool gain = colour == Digits.Green || colour == Digits.Gold && number < 0;
        if (colour == Digits.Gold) number = Math.Abs(number);
        if (colour is not null && number >= 0)
        {
            names.Add(gain ? colour.Plus : colour.Minus);
            int count = Math.Max(FloatBloodNum.getNumCount(number), 1);
            for (int i = 0; i < count; i++) names.Add(colour[Digits.At(number, i, count)]);
        }
        fbs.OnRender();
    }
}
