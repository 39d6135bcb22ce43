namespace Qinglan;

/// <summary>Removes its node a number of seconds after the node's first frame.</summary>
sealed class DestroyObject : Component
{
    public float destroyTime = 20;

    public override void Start() => Node.DestroyLater(destroyTime);
}

/// <summary>Removes its node a number of seconds after the node was created.</summary>
sealed class WaitDeal : Component
{
    public float dealtime;

    public override void Wake() => Node.DestroyLater(dealtime);
}

/// <summary>A blast that is removed after five seconds. Its glow, the picture "ExploLight", shrinks.</summary>
class Explosion : Component
{
    const float Shrinks = 6.5f, Seconds = 5;

    public string FxName = "";

    Quad? light;

    public override void Wake() => Node.Name = FxName = "FxExplo" + Time.Frame;

    public override void Start()
    {
        light = Node.GetOrNull<Quad>("ExploLight");
        Node.DestroyLater(Seconds);
    }

    public override void Update() => light?.Size = Vector2.Max(light.Size - new Vector2(Shrinks * Time.Delta), default);
}

/// <summary>A blast that is turned to a random side.</summary>
sealed class Explosion2 : Explosion
{
    public override void Wake()
    {
        base.Wake();
        Node.LocalAngles = new(0, Dice.Shared.Next(360), 0);
    }
}

sealed class Explosion3 : Explosion;
