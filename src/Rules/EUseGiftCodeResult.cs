namespace Rules;

/// <summary>The names are also the keys of the texts.</summary>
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
