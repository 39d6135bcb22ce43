using Pack;
using Pack.Figures;
using Pack.Maps;
using Pack.Pictures;

// Pack [--draft] [--only FAMILY] [--start] [--realm] [--percent]: builds all content, one family of it, or what the game or the
// realm needs to start, into .build/content. It tells of each piece that takes long, or only how many per cent are done.
// Pack --picture MAP FILE [--draft] [--cells] [--window left,top,width,height]: draws a map into a PNG file.
if (args is ["--picture", var map, var file, ..])
    return MapPicture.Write(Repository.Find(), map, file, args.Contains("--draft"), args.Contains("--cells"), After("--window")) ? 0 : 1;
// Pack --figure NAMES --picture FILE [--clip idle@0.3] …: draws figures, see Preview.
if (After("--figure") is { } figures) return Preview.Draw(Repository.Find(), figures, After) ? 0 : 1;
// Pack --parade TEMPLATES --picture FILE: draws built templates with the game's engine, see Parade.
if (After("--parade") is { } templates) return Parade.Show(Repository.Find(), templates, After) ? 0 : 1;
// Pack --paint NAME FILE [--draft]: paints one of content/pictures into a PNG file.
if (args is ["--paint", var name, var painted, ..])
{
    var lines = Source.Read(Path.Combine(Repository.Find().Content, "pictures", name + ".txt"));
    File.WriteAllBytes(painted, Scenery.Paint(Repository.Find(), lines, args.Contains("--draft"), SkiaSharp.SKEncodedImageFormat.Png));
    return 0;
}
// Pack --sound NAME FILE: plays one of content/sounds into a WAV file and tells how loud it is.
if (args is ["--sound", var sound, var wave]) return Pack.Sounds.Listening.Write(Repository.Find(), sound, wave) ? 0 : 1;

// Pack --beside PROCESS [--again]: makes the content that was still missing when the game started, as long as the game's process runs.
if (After("--beside") is { } game) return Workshop.BuildBeside(Repository.Find(), int.Parse(game), args.Contains("--again")) ? 0 : 1;

var options = new Options(Draft: args.Contains("--draft"), Only: After("--only"), Percent: args.Contains("--percent"),
    Start: args.Contains("--start"), Realm: args.Contains("--realm"));
return Workshop.Build(Repository.Find(), options) ? 0 : 1;

string? After(string option)
{
    int at = Array.IndexOf(args, option);
    return at >= 0 && at + 1 < args.Length ? args[at + 1] : null;
}
