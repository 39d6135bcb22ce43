using static Qinglan.eHurtType;

namespace Qinglan;

/// <summary>One number or word: it leaps out, rises and fades.</summary>
sealed class FlootBloodBillBoard : Component
{
    /// <summary>Motions are measured in halves of the screen's height, sizes in parts of a sprite.</summary>
    const float HalfScreen = 320, Sprites = 11;
    const float Leap = 0.3f, Life = 1.3f, Strong = 1.4f;
    /// <summary>Words of strong blows stand to the left of their number: so far from its middle, and more for each digit.</summary>
    const float WordAway = 62, DigitAway = 9;

    /// <param name="From">Size at the blow.</param>
    /// <param name="To">Size at which it flies.</param>
    readonly record struct Motion(float From, float To, float Low, float High, float Seconds);
    static readonly Motion normal = new(0.15f, 0.07f, 0.1f, 0.6f, 1.6f), especially = new(0.04f, 0.1f, 0.1f, 0.3f, 0.8f);

    FlootBloodSprite fbs = null!;
    int digits;

    public override void Wake() => fbs = Node.All<FlootBloodSprite>(inactive: true)[0];

    public void setBloodNum(bool isPlayer, int hurtNum, eHurtType type)
    {
        digits = FloatBloodNum.getNumCount(hurtNum);
        fbs.bloodNums.Clear();
        switch (type)
        {
            case normalHurt or doubleHurt: AddNumber(Digits.Red, hurtNum, Digits.Red.Minus); break;
            case hpIncrease: AddNumber(Digits.Green, hurtNum, Digits.Green.Plus); break;
            case mpHurt: AddNumber(Digits.Purple, hurtNum, Digits.Purple.Minus); break;
            case escapeHurt: fbs.bloodNums.Add("number_Miss"); break;
            case withstandHurt: fbs.bloodNums.Add("number_parry"); break;
            case immunity: fbs.bloodNums.Add("number_mianyi"); break;
            case eAbidanceHPMedicine: fbs.bloodNums.Add("number_absorb"); break;
            case CSR_CRITICAL: fbs.bloodNums.Add("number_Fcritical"); break;
            case CSR_LUCKY: fbs.bloodNums.Add("number_Lcritical"); break;
        }
        fbs.OnRender();
    }

    /// <summary>Sends it on its way. At the end the number is free again.</summary>
    public void setTweenParam(eHurtType type)
    {
        bool besideNumber = type is CSR_CRITICAL or CSR_LUCKY;
        fbs.Node.LocalPosition = new(besideNumber ? -WordAway - DigitAway * digits : 0, 0, 0);
        if (besideNumber || type == doubleHurt) Fly(normal, Strong);
        else if (type is normalHurt or hpIncrease or mpHurt) Fly(normal, 1);
        else if (fbs.bloodNums.Count > 0) Fly(especially, 1);
        var fade = Tween.Fade(fbs.Node, Life, 1, 0, LateFade);
        fade.Finished ??= DestoryObj;
    }

    public void DestoryObj() => Node.Active = false;

    /// <summary>Readable for most of its life.</summary>
    static float LateFade(float part) => part * part * part;

    void Fly(in Motion motion, float size)
    {
        size *= Sprites;
        Tween.Scale(Node, Leap, new(motion.From * size), new(motion.To * size), Ease.Out);
        var up = new Vector3(0, HalfScreen, 0);
        Tween.Move(Node, motion.Seconds, Node.LocalPosition + up * motion.Low, Node.LocalPosition + up * motion.High, Ease.Out);
    }

    void AddNumber(Digits colour, int number, string sign)
    {
        if (number < 0) return;
        int count = Math.Max(FloatBloodNum.getNumCount(number), 1);
        fbs.bloodNums.Add(sign);
        for (int i = 0; i < count; i++) fbs.bloodNums.Add(colour[Digits.At(number, i, count)]);
    }
}
