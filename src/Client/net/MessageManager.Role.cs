namespace Qinglan;

partial class MessageManager
{
    /// <summary>The data of the player's role, which are available before its character is created.</summary>
    public CharacterProperty my_property = CharacterPlayer.character_property;
}
