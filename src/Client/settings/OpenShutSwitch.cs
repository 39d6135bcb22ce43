namespace Qinglan;

/// <summary>A switch of two buttons in one place: "open" shows while it is on, "shut" while it is off. A tap changes to the other.</summary>
sealed class OpenShutSwitch
{
    readonly Node open, shut;

    /// <param name="prefix">With "hp" the buttons are "open/hp_open" and "shut/hp_shut"; without one, "open" and "shut" themselves.</param>
    public OpenShutSwitch(Node group, string? prefix, Action<bool> switched)
    {
        (open, shut) = (group.Find("open"), group.Find("shut"));
        Bind(open, on: false);
        Bind(shut, on: true);

        void Bind(Node side, bool on) => (prefix is null ? side : side.Find($"{prefix}_{side.Name}")).Events.Click += _ =>
        {
            Show(on);
            switched(on);
        };
    }

    public void Show(bool on) => (open.Active, shut.Active) = (on, !on);
}
