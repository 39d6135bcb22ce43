namespace Qinglan;

/// <summary>The stick on the screen. Its knob follows the pointer; a pull beyond the rim drags the whole stick along, which springs back when it is
/// released. It is updated before the characters, so that they obey in the same frame.</summary>
[Order(-50)]
sealed class VirtualJoyStickControll : Component
{
    /// <summary>The radius of the stick in units of the interface, and the fraction of it within which a pull does not count.</summary>
    const float Radius = 40, Slack = 0.25f;
    const float AtRest = 0.55f;

    [Child("place/base")] Node socket = null!;
    [Child("place/base/knob")] Node knob = null!;

    /// <summary>From the socket's middle to the pointer.</summary>
    Vector2 pull;
    bool isMouseDown;

    public override void Wake()
    {
        socket.Add<HitBox>();
        socket.Events.Press = (_, down) =>
        {
            if (down) Seize();
            else LetGo();
        };
        Show();
    }

    /// <summary>Releases a stick that is being hidden, as the player would walk on otherwise.</summary>
    public override void OnDisable() => LetGo();

    public override void Update()
    {
        if (!isMouseDown || UIManager.Instance.GetUICamera() is not { } view) return;
        var middle = view.ToScreen(socket.WorldPosition);
        pull = (Input.Pointer - new Vector2(middle.X, middle.Y)) / UIManager.Instance.PixelsPerUnit;
        float length = pull.Length();
        if (length > Radius)
        {
            socket.LocalPosition += new Vector3(pull * (1 - Radius / length), 0);
            pull *= Radius / length;
        }
        Show();
        if (length > Slack * Radius) JoyStick.Move(Vector2.Normalize(pull));
    }

    public void LetGo()
    {
        if (!isMouseDown) return;
        (isMouseDown, pull, socket.LocalPosition) = (false, default, default);
        Show();
        JoyStick.End();
    }

    void Seize()
    {
        isMouseDown = true;
        JoyStick.Start();
    }

    void Show()
    {
        knob.LocalPosition = new(pull, 0);
        Node.Get<Panel>().Alpha = isMouseDown ? 1 : AtRest;
    }
}
