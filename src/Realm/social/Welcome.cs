/*
 * Sends the hints as system lines on entry, again each time until the role gains experience or a
 * level.
 */
namespace Realm;

/// <summary>Tells a new role how to begin.</summary>
static class Welcome
{
    static readonly string[] hints =
    [
        "WASD 或点击地面行走，空格攻击。",
        "数字键施放技能，Q、E 喝药。",
        "点小地图可以寻路，“挂机”会自动战斗。",
    ];

    [OnEnter]
    public static void Greet(Player player)
    {
        if (player.Role is not { Level: 1, Exp: 0 }) return;
        foreach (string hint in hints) player.Send(ChatMessages.System(hint));
    }
}
