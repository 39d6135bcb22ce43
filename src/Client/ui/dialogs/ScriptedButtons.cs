namespace Qinglan;

// Scripts may give these something to do.

sealed class BtnDialgSure : Component;
sealed class BtnDialgCancle : Component;
sealed class BtnCloseDialog1 : Component;
