namespace Qinglan;
partial class BundleMemManager
{
    public void addSceneBundle(int sceneMapID) { }
}
