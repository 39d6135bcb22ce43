namespace Qinglan;

/// <summary>The ring below the chosen character: red for those whom the player may attack, jade for all others.</summary>
static class TargetRing
{
    public const string Template = "Effect/Prefab/Monster/xuanzhong";

    public static void Colour(Node ring, bool hostile)
    {
        ring.Search("foe", inactive: true)?.Active = hostile;
        ring.Search("friend", inactive: true)?.Active = !hostile;
    }
}
