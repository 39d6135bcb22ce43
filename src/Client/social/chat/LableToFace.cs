using System.Text;

namespace Qinglan;

/// <summary>Shows animated faces in place of codes like #001 in the text of its label.</summary>
sealed class LableToFace : Component
{
    /// <summary>The number of faces. Codes with a higher number stay in the text.</summary>
    public const int Faces = 16;

    const string FaceTemplate = "UI/Template/Chat/ui_face", FaceName = "ui_face";
    /// <summary>The blanks that make room for a face. They are as wide as seven normal blanks, but a line can break before them.</summary>
    const string Gap = "\u3000  ";
    const float TemplateFontSize = 30, FramesPerSecond = 3;

    readonly List<(int Index, Image Picture)> faces = [];

    public bool needDelete = true;

    Label mLable => Node.Get<Label>();

    /// <summary>Replaces the codes by faces. Must be called after each change of the text.</summary>
    public void TextToFace()
    {
        DeleteFace();
        string text = TalkManager.FUNCTION_FACE_ENTER_SYMBOL.Replace(mLable.Text, code => " " + code.Value.TrimEnd('\n'));
        var spaced = new StringBuilder();
        int copied = 0;
        foreach (var code in TalkManager.FUNCTION_FACE_SYMBOL.EnumerateMatches(text))
        {
            string digits = text.Substring(code.Index + 1, code.Length - 1);
            if (int.Parse(digits) is < 1 or > Faces) continue;
            spaced.Append(text, copied, code.Index - copied);
            AddFace(spaced.Length, digits);
            spaced.Append(Gap);
            copied = code.Index + code.Length;
        }
        mLable.Text = spaced.Append(text, copied, text.Length - copied).ToString();
        PlaceFaces();
    }

    /// <summary>Moves the faces to their places in the text. Must be called again when the size of the label has changed.</summary>
    public void PlaceFaces()
    {
        foreach (var (index, picture) in faces)
            picture.Node.LocalPosition = new(mLable.PlaceOf(index) + new Vector2(picture.Size.X * picture.Node.LocalScale.X / 2, 0), 0);
    }

    public void DeleteFace()
    {
        if (needDelete)
            foreach (var face in faces) face.Picture.Node.Destroy();
        faces.Clear();
    }

    void AddFace(int index, string digits)
    {
        if (BundleMemManager.Instance.getTemplateByName(FaceTemplate) is not { } template)
        {
            Log.Error("加载表情资源失败！");
            return;
        }
        var picture = template.Create(Node).Get<Image>();
        picture.Node.Name = FaceName;
        picture.Node.SetLayer(Node.Layer);
        picture.Node.LocalScale = new(mLable.FontSize / TemplateFontSize);
        (picture.Sprite, picture.Depth) = (digits + "-1", mLable.Depth + 1);
        picture.PlayFrames(digits + "-", FramesPerSecond);
        faces.Add((index, picture));
    }
}
