namespace Qinglan;

/// <summary>The ring below the chosen character: red for enemies, jade for all others. In peace mode no player counts as an enemy.</summary>
static class TargetRing
{
    public const string Template = "Effect/Prefab/Monster/xuanzhong";

    public static void Colour(Node ring, bool hostile)
    {
        ring.Search("foe", inactive: true)?.Active = hostile;
        ring.Search("friend", inactive: true)?.Active = !hostile;
    }
}
