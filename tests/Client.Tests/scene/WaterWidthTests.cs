/*
 * Shows the water of the gallery in a window of the design's width and checks its horizontal
 * scale: 0.75 at height 1000, which is not the ratio 720/1000, and 1 at 720.
 */
namespace Client.Tests;

public class WaterWidthTests
{
    [Theory]
    [InlineData(1000, 0.75f)]
    [InlineData(720, 1)]
    public void Water_is_stretched_at_the_heights_that_it_knows(int height, float width)
    {
        using var game = Playing.As(new(Level: 10));
        var root = UIManager.Instance.getRootTrans()!;
        game.Host.Resize((int)root.Get<UiRoot>().Design.X, height);
        var water = Pack.BuiltIn.Load<Template>("UI/Prefab/Gallery/scripts")!.Create(root).Find("rows/water");
        game.Wait(0.2f);
        Assert.Equal(width, water.LocalScale.X);
    }
}
