namespace Qinglan;

partial class NPCManager
{
    Camera? modelCamera;

    /// <summary>Shows models in windows; made when it is first needed.</summary>
    public Camera? ModelCamera
    {
        get
        {
            if (!modelCamera.Exists) createCamera(true);
            return modelCamera;
        }
    }

    /// <summary>Makes it, or removes it with all that it shows.</summary>
    public void createCamera(bool create)
    {
        if (!create) modelCamera?.Node.Destroy();
        else modelCamera = Pack.BuiltIn.Load<Template>("Scene/Common/Camera/modelCamera")?.Create(null, new(0, 0, -10)).Get<Camera>();
    }
}
