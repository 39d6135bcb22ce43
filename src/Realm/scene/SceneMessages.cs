/*
 * Builds the message for a scene change; without an instance, the map's ID replaces SceneId.
 */
namespace Realm;

static class SceneMessages
{
    public static FrameWriter Change(Place to, MapInstance? into = null) => new FrameWriter(eG2CType.G2C_RoleChangeScene)
        .U32(to.Map).U32(into?.SceneId ?? to.Map).U32(to.Client)
        .I32(to.X).I32(0).I32(to.Z);
}
