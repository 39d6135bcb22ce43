namespace Qinglan;

enum ESignInType { eExpGetBack = 15 }
