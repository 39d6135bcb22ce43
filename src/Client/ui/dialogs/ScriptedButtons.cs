namespace Qinglan;

// Components of buttons. They do nothing by themselves, but Lua scripts may give them something to do.

sealed class BtnDialgSure : Component;
sealed class BtnDialgCancle : Component;
sealed class BtnCloseDialog1 : Component;
