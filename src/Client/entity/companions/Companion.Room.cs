using static Qinglan.CharacterAI.CHARACTER_STATE;

namespace Qinglan;

// Where a companion rests, so that it does not hide the player.
partial class Companion
{
    /// <summary>How many cells away from the player a companion does not hide him, and how many cells it goes to find such a place.</summary>
    const int Gap = 2, LooksAround = 3;
    /// <summary>What a place in front of the player costs, in steps, when places are compared.</summary>
    const int CostOfHiding = 2;

    /// <summary>Moves the companion away if it hides the player, also between two blows. In a fight it stays within reach of its enemy.</summary>
    protected void MakeRoom()
    {
        if (m_kMaster is not CharacterPlayer me || !CharacterAI.IsInState(this, CS_IDLE) || !MustMove(me)) return;
        if (me.player_ai.GetCharacterState() is not (CS_IDLE or CS_ATTACK or CS_SKILL or CS_BE_HIT or CS_PICKITEM)) return;
        if (FindRoom(me) is not { } place) return;
        vPursuePos = place;
        GetAI()?.SendStateMessage(CS_PURSUE, vPursuePos);
    }

    /// <summary>Whether the companion hides the player or, if it is the pet, stands on the clone's cell. If both made room for each other, they would go
    /// to the same cell again and again.</summary>
    bool MustMove(CharacterPlayer me) => this == me.m_kPet ? Crowds(me, mirroPos) : Crowds(mirroPos, me, Gap);

    static bool Crowds(Vector3 place, Character? other, int gap) => other.Exists && AStarAlgorithm.GetInstance().vecDisGrid(place, other.mirroPos) < gap;

    /// <summary>Whether a companion at this place would hide the player or his other companion.</summary>
    bool Crowds(CharacterPlayer me, Vector3 place) =>
        Crowds(place, me, Gap) || Crowds(place, this == me.m_kPet ? me.m_kFenShen : me.m_kPet, 1);

    /// <summary>The nearest free place, if possible on the companion's own side of the player. Null if there is none.</summary>
    Vector3? FindRoom(CharacterPlayer me)
    {
        var grid = AStarAlgorithm.GetInstance();
        grid.GamePointToIndex(mirroPos, out int x, out int z);
        grid.GamePointToIndex(me.mirroPos, out int hisX, out int hisZ);
        int reach = (int)(GetProperty()?.getAttackRange() ?? 0);
        var enemy = FightPropert?.m_kLockedEnemy is { } locked && grid.characterDisGrid(this, locked) <= reach ? locked : null;
        (float least, Vector3? best) = (float.MaxValue, null);
        for (int right = -LooksAround; right <= LooksAround; right++)
            for (int up = -LooksAround; up <= LooksAround; up++)
            {
                var place = PathGrid.Center(x + right, z + up);
                if (!grid.IsGridWalkable(x + right, z + up) || Crowds(me, place)) continue;
                // From a place that is too far away, the companion would come back at once, and then go there again.
                if (CanFollow && OnStage(place, me.mirroPos) > distanceMax) continue;
                if (enemy is not null && grid.vecDisGrid(place, enemy.mirroPos) is var far && (far == 0 || far > reach)) continue;
                float cost = Math.Abs(right) + Math.Abs(up);
                if (Math.Sign(x + right - hisX) != Math.Sign(Side)) cost += 0.5f;
                if (z + up < hisZ && Math.Abs(x + right - hisX) < Gap) cost += CostOfHiding;
                if (cost < least) (least, best) = (cost, place);
            }
        return best;
    }
}
