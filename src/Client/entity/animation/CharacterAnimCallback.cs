namespace Qinglan;

/// <summary>Shows the effects that belong to moments of a character's clips, to be written.</summary>
sealed partial class CharacterAnimCallback : Component
{
    /// <summary>False if the function is none of its own.</summary>
    public bool Play(string function, string parameter, float seconds) => function is "playEffect" or "playEffectWorldCoord"
        or "playEffectWorldCoordByTarget" or "playEffectByTarget" or "playEffectFly" or "playEffectWorldCoordRoot";
}
