namespace Qinglan;

/// <summary>A row of painted digits, or a painted word.</summary>
sealed class FlootBloodSprite : Component
{
    Image[] places = [];

    /// <summary>The names of the sprites, from left to right. Empty names take up no room.</summary>
    public readonly List<string> bloodNums = [];

    public override void Wake() => places = Node.All<Image>(inactive: true);

    public void SetNum(List<string> names)
    {
        bloodNums.Clear();
        bloodNums.AddRange(names);
        OnRender();
    }

    /// <summary>Shows the sprites that are in the list at present.</summary>
    public void OnRender()
    {
        int shown = 0;
        foreach (string name in bloodNums)
        {
            if (name.Length == 0 || shown == places.Length) continue;
            places[shown].Sprite = name;
            places[shown++].Node.Active = true;
        }
        for (; shown < places.Length; shown++) places[shown].Node.Active = false;
    }
}
