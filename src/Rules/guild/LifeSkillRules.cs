namespace Rules;

public static class LifeSkillRules
{
    /// <summary>The NPCs with whom life skills are used.</summary>
    public const int Angler = 10001084, Miner = 10001114, Herbalist = 10001085;
}
