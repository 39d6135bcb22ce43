namespace Rules;

/// <summary>The results of using a gift code. Their names are also the keys of the texts that the player reads.</summary>
public enum EUseGiftCodeResult
{
    eUseResult_None,
    eUseResult_Success,
    eUseResult_Failed,
    eUseResult_HadUsed,
    eUseResult_Locked,
    eUseResult_NoStart,
    eUseResult_Over,
    eUseResult_HadUsedSame,
    eUseResult_CodeNotExist,
}
