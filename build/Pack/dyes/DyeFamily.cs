/*
 * Paints a mask for each entry in the dye files: opaque white cells where the listed swatches lie
 * in the palette texture of the figures, and transparency elsewhere.
 */
using Pack.Figures;
using SkiaSharp;

namespace Pack.Dyes;

/// <summary>Masks that lie over the texture of a figure, and are opaque where it takes dye.</summary>
sealed class DyeFamily : Family
{
    public override string Name => "dyes";
    public override string[] AlsoReads => ["build/Pack/figures/paint/Palette.cs"];

    public override IEnumerable<Job> Jobs(Repository repository, Options options) => repository.Files("dyes", "*.txt").Select(file =>
        new Job(Path.GetFileNameWithoutExtension(file), [file], output =>
        {
            // A line with only a name gives a wholly transparent mask, an empty line gives none. A
            // word that is no Swatch makes Enum.Parse throw.
            foreach (string line in File.ReadLines(file).Where(line => !line.StartsWith('#')))
                if (line.Split(' ', StringSplitOptions.RemoveEmptyEntries) is [var name, .. var cells])
                    output.Add($"Models/Dye/{name}.png", Paint(cells.Select(Enum.Parse<Swatch>)));
        }));

    static byte[] Paint(IEnumerable<Swatch> swatches)
    {
        const int Cell = Figures.Palette.Cell, Columns = Figures.Palette.Width / Cell;
        using var bitmap = new SKBitmap(Figures.Palette.Width, Figures.Palette.Height, SKColorType.Rgba8888, SKAlphaType.Premul);
        bitmap.Erase(SKColors.Transparent);
        // Swatches count row by row: with 8 columns, swatch 10 would lie in column 10 % 8 = 2 and
        // row 10 / 8 = 1.
        foreach (int swatch in swatches.Select(swatch => (int)swatch))
            bitmap.Erase(SKColors.White, SKRectI.Create(swatch % Columns * Cell, swatch / Columns * Cell, Cell, Cell));
        using var data = bitmap.Encode(SKEncodedImageFormat.Png, 100);
        return data.ToArray();
    }
}
