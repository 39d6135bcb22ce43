namespace Qinglan;

// Mounts and other shapes of a character, to be written.
partial class CharacterAvatar
{
    public void ShowShopMountModel(MountPictureVo? mount) { }
    public void unInstallMount() { }
    public void ChangeToFairy(FairyType fairy, FairyLevel lv, Character character) { }
    public void StopFairy() { }
    public void Distortion(string model, Character character) { }
    public void StopDistortion() { }
}
