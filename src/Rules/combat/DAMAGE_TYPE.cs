namespace Rules;

/// <summary>What can happen at a blow. In the results that the server sends, each of these has one bit.</summary>
public enum DAMAGE_TYPE
{
    DT_COMMON_DAMAGE,
    /// <summary>The blow has missed.</summary>
    DT_WITH_STAND,
    DT_BLAST_DAMAGE,
    /// <summary>The blow was parried.</summary>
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
