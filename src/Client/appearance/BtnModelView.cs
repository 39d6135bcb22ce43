namespace Qinglan;

/// <summary>Previews what the shop offers. So far only a mount, and without the player on it.</summary>
[Unbuilt]
sealed class BtnModelView : UIBase
{
    public const string Window = "ui_ModelPanel";

    [Child("bg/fazhen")] FigureStand stand = null!;

    public override void OnOpneUI(object? args)
    {
        if (args is not MountPictureVo mount) return;
        (F<Label>("title").Text, F<Label>("words").Text) = (mount.name, mount.dec);
        stand.ShowModel(mount.model);
    }
}
