namespace Qinglan;

partial class FloatMessage
{
    /// <summary>Shows a new title, to be written.</summary>
    public void PlayChenghaoMessage(ChenghaoVo vo, Node? parent, float time, Vector3 pos) { }
}
