namespace Qinglan;

/// <summary>Plays a sound when its widget is pressed.</summary>
sealed class PlayUIAudio : Component
{
    public UIMusicEffect_Type _type;

    public override void OnPress(bool down)
    {
        if (down) AudioManager.Instance.PlayUIAudio(_type, false);
    }
}

/// <summary>A switch that shows by its picture whether it is on.</summary>
abstract class BtnSwitch : Component
{
    public bool isOpen = true;

    public override void OnClick()
    {
        isOpen = Input.Switched(isOpen);
        Node.Get<Image>("icon").Sprite = isOpen ? "open" : "close";
        SetOn(isOpen);
    }

    protected abstract void SetOn(bool on);
}

sealed class BtnMusic : BtnSwitch
{
    protected override void SetOn(bool on) => AudioManager.Instance.MusicActive = on;
}

sealed class BtnMusicEffect : BtnSwitch
{
    protected override void SetOn(bool on) => AudioManager.Instance.AudioActive = on;
}
