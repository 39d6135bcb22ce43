namespace Qinglan;

partial class MessageManager
{
    /// <summary>The numbers of the player's role, also before its character is there.</summary>
    public CharacterProperty my_property = CharacterPlayer.character_property;
}
