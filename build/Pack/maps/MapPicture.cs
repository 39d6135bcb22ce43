/*
 * Plants the scene of one layout, paints it and saves it as a PNG. Write calls Draw and turns a
 * SourceException, such as the one for an unknown map, into a message on the error stream and the
 * result false; other exceptions reach the caller.
 */
namespace Pack.Maps;

/// <summary>Draws a map, or a window of it, into a file to look at: Pack --picture MAP FILE [--draft] [--cells]
/// [--window left,top,width,height].</summary>
static class MapPicture
{
    public static bool Write(Repository repository, string map, string file, bool draft, bool cells, string? window)
    {
        try
        {
            Draw(repository, map, file, draft, cells, window);
            return true;
        }
        catch (SourceException e)
        {
            Console.Error.WriteLine(e.Message);
            return false;
        }
    }

    static void Draw(Repository repository, string map, string file, bool draft, bool cells, string? window)
    {
        string layoutFile = Path.Combine(repository.Content, "maps", map + ".map");
        if (!File.Exists(layoutFile)) throw new SourceException(layoutFile, 1, "there is no such map");
        var scene = Planter.Plant(MapReader.Read(layoutFile));
        // No window, or one without exactly four parts, gives null, and the whole map is drawn.
        Window? only = window?.Split(',').Select(int.Parse).ToArray() is [var left, var top, var width, var height]
            ? new(left, top, width, height) : null;
        using var picture = Painter.Paint(scene, draft ? Quality.Draft : Quality.Full, only);
        // Marked before encoding, and built from the painted scene so that cells and picture
        // agree.
        if (cells) picture.MarkCells(WalkGrid.Build(scene));
        File.WriteAllBytes(file, picture.Png(only));
    }
}
