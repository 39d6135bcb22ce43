/*
 * Creates the player's node and walks it by input. The map position mirroPos leads: grid indices
 * and the node's world position are computed from it at each step.
 */
namespace Qinglan;

// A figure that stands for the player until his own character is written: it walks by the arrow keys.
partial class PlayerManager
{
    public void createPlayerMe(CharacterProperty property)
    {
        var body = Global.CreateCareerMode(CHARACTER_CAREER.CC_WUXUAN, Constant.SEX_MALE, 0, 0) ?? new Node("player");
        body.Persistent = true;
        body.LocalAngles = new(0, 180, 0);
        CharacterPlayer.sPlayerMe = body.Add<CharacterPlayer>();
        One.AtEnd(static () => CharacterPlayer.sPlayerMe = null);
    }
}

partial class CharacterPlayer
{
    const float Speed = 1.4f;

    public override void Update()
    {
        var way = Input.Move;
        if (!Global.m_bInGame || way == default) return;
        var grid = AStarAlgorithm.GetInstance();
        var next = mirroPos + new Vector3(way.X, 0, way.Y) * (Speed * Time.Delta);
        // A blocked step is dropped whole, but the figure still turns.
        if (grid.IsPositionWalkable(next)) mirroPos = next;
        grid.GamePointToIndex(mirroPos, out m_curGridIndexX, out m_curGridIndexZ);
        Node.WorldPosition = Global.Convert3DCamera(mirroPos, 0);
        // Doubling Y turns the figure less on diagonals: input (1, 1) gives about 27 degrees, not
        // 45.
        Node.LocalAngles = new(0, MathF.Atan2(way.X, 2 * way.Y) * 180 / MathF.PI, 0);
    }
}
