using System.Text;

namespace Qinglan;

partial class LeachDirtyManager
{
    /// <summary>Makes the file of banned words anew, below the working folder: a tool for whoever keeps the list.</summary>
    [NotForScripts]
    public void WriteFilterText(string text)
    {
        Directory.CreateDirectory(PathConst.PATH_PREFIX);
        File.WriteAllText(PathConst.LEACHDIRTY, text, new UTF8Encoding(encoderShouldEmitUTF8Identifier: true));
    }
}
