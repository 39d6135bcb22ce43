/*
 * Answering the dialog about lacking diamonds opens the recharge.
 */
namespace Qinglan;

sealed class ExchangeAnswers : Entries<DialogAnswer>
{
    public override IEnumerable<DialogAnswer> All => [new(eDialogSureType.eGoToSufficient, static () => RechargeManager.Instance.OpenRecharge())];
}
