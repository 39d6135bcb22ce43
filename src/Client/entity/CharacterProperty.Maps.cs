namespace Qinglan;

// The map in which the player is, and the cell where he has entered it.
partial class CharacterProperty
{
    Vector3 enterCity;
    int serverScene, clientMap;

    public void setServerMapID(int id) => server_map_id = id;
    public void setServerSceneID(int id) => serverScene = id;
    public int getServerSceneID() => serverScene;
    public void setClientMapID(int id) => clientMap = id;
    public int getClientMapID() => clientMap;

    public void setEnterCityPos(float x, float y, float z) => enterCity = new(x, y, z);
    public Vector3 getEnterCityPos() => enterCity;
}
