namespace Rules;

/// <summary>What can happen with a blow. Results that the realm sends have one bit for each.</summary>
public enum DAMAGE_TYPE
{
    DT_COMMON_DAMAGE,
    /// <summary>It has missed.</summary>
    DT_WITH_STAND,
    DT_BLAST_DAMAGE,
    /// <summary>It was parried.</summary>
    DT_BUFF_DAMAGE,
    DT_IMMUNITY,
    DT_ABSORbHARM,
    CSR_CRITICAL,
    CSR_LUCKY,
    CSR_CURE,
    CSR_PHYATTACK,
    CSR_PSYATTACK,
    CSR_Buff,
    CSR_Thorns,
    CSR_CriticalResistanc,
    CSR_LuckyResistanc,
    CSR_ChuanCi,
    CSR_ChuanCiCritical,
}
