/*
 * Changes the skills stored in the clone's state on request of its master. A skill id holds the
 * family in its upper digits and the level in the last two, so raising adds 1 and a swap exchanges
 * the family while keeping the level. Both check everything first, then take payment, and only
 * then touch the state, so a refusal costs nothing. Afterwards they refresh the clone's
 * attributes, as passive skills count in them.
 */
namespace Realm;

/// <summary>Learning, raising, switching and swapping the clone's skills.</summary>
static class CloneSkills
{
    public const uint SwapCharm = 21000011;

    [Answers(eC2GType.c2s_703_GCReqFSSkillLevelUp)]
    public static Result Raise(Player player, ref FrameReader r)
    {
        var (server, id) = (player.Server, r.U32());
        if (player.Retinue.Clone is not { Rebirths: > Clone.Egg, State: var state } clone) return CloneRefusal.NeedsBody;
        var learned = state.SkillLike(id);
        // The id must name the level held now, or level 0 for an unlearned family. With 1203
        // learned only 1203 passes, so a repeated request is refused once the skill is 1204.
        if (RowOf(player, id) is not { } row || id != (learned?.Id ?? id / 100 * 100)) return Result.Invalid;
        if (RowOf(player, id + 1) is null) return Result.AtMaximum;
        // The row of the present level holds the requirements and the price of the step to the
        // next.
        if (state.Level < row.UnlockTheLevel) return CloneRefusal.LevelTooLow;
        if (row.Order > 1 && LearnedAt(server, state, row.Order - 1) is null) return CloneRefusal.EarlierSkillFirst;
        // Compares references: both are null for a new skill in a free order, and both are the
        // same object when raising. Anything else means that another skill holds this order.
        if (LearnedAt(server, state, row.Order) != learned) return CloneRefusal.OtherSkillLearned;
        if (player.Pay(row.LevelItem) is { Refused: true } refusal) return refusal;
        if (learned is null) state.Skills.Add(learned = new());
        learned.Id = id + 1;
        player.Send(CloneMessages.Skill(learned));
        clone.UpdateAttributes(player);
        player.Finish(Deed.Improvement, FunctionName.roleFenShen);
        return Result.Answered;
    }

    [Answers(eC2GType.c2s_704_GCReqFSSkillAutoUse)]
    public static Result SetAutomatic(Player player, ref FrameReader r)
    {
        var (id, automatic, threshold) = (r.U32(), r.Bool(), r.U8());
        // The family is enough to find the skill, so an id with an outdated level still works, and
        // the answer carries the stored id.
        if (player.Role.State<CloneState>().SkillLike(id) is not { } skill || threshold > 100) return Result.Invalid;
        (skill.Automatic, skill.Threshold) = (automatic, threshold);
        player.Send(CloneMessages.Skill(skill));
        return Result.Answered;
    }

    /// <summary>Opens the choice of skills to swap. The charm is spent only when a skill is swapped.</summary>
    [Uses(SwapCharm)]
    public static Result OfferSwap(Player player, ItemUse use)
    {
        if (player.Retinue.Clone is not { Rebirths: > Clone.Egg }) return CloneRefusal.NeedsBody;
        player.Send(ScriptMessages.Of(ScriptType.ChooseCloneSkills, CloneActions.SwapSkills));
        return Result.Answered;
    }

    /// <summary>Each chosen skill replaces the learned skill with which it forms a pair, and takes over its level.</summary>
    [Performs(CloneActions.SwapSkills)]
    public static Result Swap(Player player, uint first, uint second, uint third, uint fourth)
    {
        if (player.Retinue.Clone is not { State: var state } clone) return CloneRefusal.NeedsBody;
        // Keyed by the learned skill, so of two choices for the same order the later one wins.
        var swaps = new Dictionary<CloneSkill, uint>();
        foreach (uint chosen in (uint[])[first, second, third, fourth])
        {
            // Skips ids without a row for this career, and families that the clone already has.
            if (RowOf(player, chosen) is not { } row || state.SkillLike(chosen) is not null) continue;
            // Choosing 1500 in place of 1203 gives 1503.
            if (LearnedAt(player.Server, state, row.Order) is { } learned) swaps[learned] = chosen / 100 * 100 + learned.Id % 100;
        }
        if (swaps.Count == 0) return CloneRefusal.NothingToSwap;
        if (player.Pay(new Goods(SwapCharm)) is { Refused: true } refusal) return refusal;
        // Automatic casting is switched on again, while the threshold stays as the player set it.
        foreach (var (skill, id) in swaps) (skill.Id, skill.Automatic) = (id, true);
        player.Send(CloneMessages.Skills(state));
        clone.UpdateAttributes(player);
        player.Send(ScriptMessages.Notice("分身技能已更换"));
        return Result.Answered;
    }

    static CloneSkillRow? RowOf(Player player, uint id) =>
        player.Server.Row<CloneSkillRow>(id) is { } row && row.Career == player.Role.Career ? row : null;

    /// <summary>
    /// Looks up the order through the row of the skill's present level; null means that the order
    /// is still free.
    /// </summary>
    static CloneSkill? LearnedAt(Server server, CloneState state, int order) =>
        state.Skills.Find(skill => server.Row<CloneSkillRow>(skill.Id)?.Order == order);
}
