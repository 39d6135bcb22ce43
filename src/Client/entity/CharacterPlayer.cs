namespace Qinglan;

/// <summary>The player's own character, to be written.</summary>
sealed partial class CharacterPlayer : Character
{
    /// <summary>Null until the world is entered.</summary>
    public static CharacterPlayer? sPlayerMe;
    public static CharacterProperty character_property = new();

    /// <summary>The joystick's axes.</summary>
    public float positionX, positionY;

    public override CharacterBaseProperty GetProperty() => character_property;
    public override CharacterType getType() => CharacterType.CT_PLAYER;

    /// <summary>What the player owns; null before the world is entered.</summary>
    public static CharacterAsset? character_asset;

    /// <summary>What is to be done as soon as the present skill ends.</summary>
    public Action? prioritySkillAction;

    public void applyProperty() { }

    /// <summary>The player, his pet and his clone look for new enemies.</summary>
    public void ForgetEnemy() { }

    /// <summary>An escort goes on in the new map, and its clock with it.</summary>
    public void TryReshowYabiaoTimeUI() { }

    /// <summary>Whether the player stands in his own home.</summary>
    public static bool IsMyHome() => false;

    /// <summary>The player is taken to another map: he stops walking and forgets whom he fought.</summary>
    public void LeaveMap() => ForgetEnemy();
}
