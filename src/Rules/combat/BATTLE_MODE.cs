namespace Rules;

/// <summary>Whom a player fights: nobody, everybody, the guilty, those outside his team, guild or camp.</summary>
public enum BATTLE_MODE { BM_PEASE, BM_FREE, BM_GOODWILL, BM_UNION, BM_GUILD = BM_UNION, BM_BUND, BM_CAMP }
