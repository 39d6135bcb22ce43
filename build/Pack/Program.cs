using Pack;

// Pack [--draft] [--only FAMILY]: builds all content, or one family of it, into .build/content.
var options = new Options(Draft: args.Contains("--draft"), Only: After("--only"));
return Workshop.Build(Repository.Find(), options) ? 0 : 1;

string? After(string option)
{
    int at = Array.IndexOf(args, option);
    return at >= 0 && at + 1 < args.Length ? args[at + 1] : null;
}
