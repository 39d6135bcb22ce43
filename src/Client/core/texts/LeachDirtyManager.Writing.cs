using System.Text;

namespace Qinglan;

partial class LeachDirtyManager
{
    /// <summary>Writes the file of banned words anew, below the working folder. This is a tool for maintaining the list.</summary>
    [NotForScripts]
    public void WriteFilterText(string text)
    {
        Directory.CreateDirectory(PathConst.PATH_PREFIX);
        File.WriteAllText(PathConst.LEACHDIRTY, text, new UTF8Encoding(encoderShouldEmitUTF8Identifier: true));
    }
}
