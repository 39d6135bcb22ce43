namespace Qinglan;

/// <summary>Lets a touch choose a monster as the player's target.</summary>
sealed class MonsterAction : Component
{
    public override void OnClick()
    {
        if (Global.Raycast()) return;
        Node? node = Node;
        while (node is not null && node.GetOrNull<CharacterMonster>() is null) node = node.Parent;
        CharacterPlayer.sPlayerMe?.FightPropert?.SetLockedEnemy(node?.GetOrNull<CharacterMonster>());
    }
}
