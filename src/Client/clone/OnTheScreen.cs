namespace Qinglan;

// What the main window asks of the features of this folder: their records, and the ways to their windows.

partial class FenShenManager
{
    public void OpenRoleFenShen() => FastOpenManager.Open("ui_role_fenshen");
}
