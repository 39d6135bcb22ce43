namespace Qinglan;

/// <summary>Writes what a skill does at its present level and at the next one into a node with <c>use=skill_details</c>.</summary>
static class SkillDetails
{
    public const string Icons = "UI/Texture/icon/jineng/";

    /// <summary>The units of a skill's costs, in the order of the costs.</summary>
    static readonly string[] strs = ["点法力", "点气血", "点怒气"];

    /// <summary>The table row of a skill. Its ID is 0 if there is no such skill.</summary>
    public static SkillDataItem Row(int id) => ConfigDataManager.GetInstance().getSkillConfig().getSkillData(id);

    public static Texture? Icon(string name) => BundleMemManager.Instance.loadPictureSyn(Icons + name);

    public static bool IsPassive(SkillDataItem skill) => skill.type == eSkillType.eSkillType_Passivity;

    public static void Show(Node description, SkillDataItem skill)
    {
        // A passive skill is never cast, so it has no range, cooldown or cost.
        bool passive = IsPassive(skill);
        description.Find("currentLevel/passive").Active = passive;
        foreach (string ofCasts in (string[])["currentLevel/releaseDis", "currentLevel/coolTime", "currentLevel/powerConsume"])
            description.Find(ofCasts).Active = !passive;
        Write("currentLevel/name", skill.name);
        Write("currentLevel/releaseDis/Label", $"{skill.attack_range}格");
        Write("currentLevel/coolTime/Label", Cooldown(skill));
        Write("currentLevel/powerConsume/Label", Cost(skill));
        Write("skillEffect/Label", skill.szDesc);

        if (description.FindOrNull("nextLevel") is not { } coming) return;
        var next = Row(skill.id + 1);
        bool rises = next.id != 0;
        // A skill that is not learned yet is already described as at its first level. So the next level is hidden if it would only repeat the text.
        coming.Active = rises && (skill.szDesc, Cooldown(skill), Cost(skill)) != (next.szDesc, Cooldown(next), Cost(next));
        coming.Find("coolTime").Active = coming.Find("powerConsume").Active = !passive;
        Write("nextLevel/coolTime/Label", rises ? Cooldown(next) : "");
        Write("nextLevel/powerConsume/Label", rises ? Cost(next) : "");
        Write("nextLevel/skillEffect/Label", next.szDesc);

        void Write(string path, string text) => description.Get<Label>(path).Text = text;
    }

    static string Cooldown(SkillDataItem skill) => $"{skill.cool_down / 1000}秒";

    /// <summary>The cost of casting the skill. If there are several, only the first is named.</summary>
    static string Cost(SkillDataItem skill) =>
        Array.FindIndex(skill.mp_cost, amount => amount != 0) is var kind and >= 0 ? $"{skill.mp_cost[kind]}{strs[kind]}" : "无消耗";
}
