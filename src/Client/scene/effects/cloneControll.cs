/*
 * Tints the mesh parts that Wake finds under the node red, then lowers their alpha in a routine
 * that ends by destroying the node.
 */
namespace Qinglan;

/// <summary>An image of a figure that stays behind, and fades within ten frames.</summary>
sealed class cloneControll : Component
{
    const int Steps = 10;

    MeshPart[] renderer = [];

    public override void Wake()
    {
        renderer = Node.All<MeshPart>();
        setColor(Steps);
        Run(Fade());
    }

    public void setColor(int state)
    {
        foreach (var part in renderer)
            foreach (var material in part.Materials) (material.Tint, material.Alpha) = (new(1, 0, 0), state / (float)Steps);
    }

    IEnumerator Fade()
    {
        // Wake has already shown step 10, so this runs from alpha 0.9 down to 0.1.
        for (int state = Steps - 1; state > 0; state--)
        {
            yield return null;
            setColor(state);
        }
        Node.Destroy();
    }
}
