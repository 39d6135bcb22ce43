namespace Qinglan;

// Mounts and other shapes of a character, to be written.
partial class CharacterAvatar
{
    public void ShowShopMountModel(MountPictureVo? mount) { }
    public void unInstallMount() { }
    public void Distortion(string model, Character character) { }
    public void StopDistortion() { }
}
