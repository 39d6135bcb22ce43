/*
 * Tests how sizes follow the window. The first test compares the units of the interface with what
 * a camera shows at several window sizes, the second packs more sprites than one picture can hold
 * at full scale.
 */
namespace EngineTests;

public sealed class InterfaceScaleTests
{
    [Theory]
    [InlineData(1334, 750, 640)]
    [InlineData(1024, 768, 720)]
    [InlineData(1920, 1080, 800)]
    [InlineData(3840, 2160, 889)]
    public void Large_windows_hold_more_units_and_figures_in_windows_keep_their_size_in_them(int width, int height, int units)
    {
        using var screen = new Screen(width, height);
        var root = screen.Root.Get<UiRoot>();
        Assert.Equal(units, root.Size.Y, 1f);

        var camera = new Node("models").Add<Camera>(c => (c.FollowsInterface, c.Orthographic, c.FieldOfView) = (true, false, 90));
        // With 90 degrees, the point one up and one ahead lies on the upper edge of an ordinary
        // view. Dividing by PixelsPerUnit gives its height in units. In windows wider than 3:2
        // that must stay 320, even at 1920 x 1080, where half the interface is 400 units high.
        float seen = (camera.ToScreen(new(0, 1, 1)).Y - height / 2f) / root.PixelsPerUnit;
        Assert.Equal(width * 640 > height * 960 ? 320 : units / 2f, seen, 1f);
    }

    [Fact]
    public void Sprites_keep_their_size_where_the_graphics_card_holds_no_picture_large_enough_for_all()
    {
        const int largest = 4096;
        const float scale = 16;
        SpriteArt[] arts = [.. Enumerable.Range(0, 10).Select(i => new SpriteArt($"{i}", 100, 100, default, 0,
            """<svg xmlns="http://www.w3.org/2000/svg" width="100" height="100"/>"""))];
        using var stage = new Stage();
        // At scale 16 each art needs 1600 x 1600 pixels, so at most four fit into 4096 x 4096, not
        // ten. The sheet has to stay within the limit, yet the sprite must still measure 1600
        // pixels.
        var sheet = new SpriteSheet(arts, scale, largest, Path.Combine(stage.Folder, "sprites"));
        Assert.InRange(sheet.Height, 1, largest);
        var sprite = new Sprite(arts[9]);
        Assert.True(sheet.TryFind("9", out var place));
        sprite.Move(place, sheet);
        Assert.Equal(100 * scale, sprite.Pixels.X, 2f);
    }
}
