/*
 * Numbers two sign-in pages; eTurnTableAward equals TurnTablePage in DrawScriptMessages, 20.
 */
namespace Qinglan;

enum ESignInType { eExpGetBack = 15, eTurnTableAward = 20 }
