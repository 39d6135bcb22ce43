namespace Qinglan;

// The map in which the player is, and the cell where he has entered it.
partial class CharacterProperty
{
    /// <summary>The numbers of the player's scene and map; -1 until the server has reported them.</summary>
    public int server_scene_id = -1, server_map_id = -1, client_map_id = -1;
    Vector3 enter_city_pos;

    public void setServerSceneID(int id) => server_scene_id = id;
    public int getServerSceneID() => server_scene_id;
    public void setServerMapID(int id) => server_map_id = id;
    public int getServerMapID() => server_map_id;
    public void setClientMapID(int id) => client_map_id = id;
    public int getClientMapID() => client_map_id;

    public void setEnterCityPos(float x, float y, float z)
    {
        enter_city_pos = new(x, y, z);
        if (CharacterPlayer.sPlayerMe is { } player && player.Exists)
            (player.m_preGridIndexX, player.m_preGridIndexZ) = ((int)x, (int)z);
    }

    public Vector3 getEnterCityPos() => enter_city_pos;
}
