namespace Qinglan;

/// <summary>A monster of the shared world becomes the player's target when it is touched.</summary>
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
