/*
 * Parses a text of effects line by line. A [name] line starts an effect, and ReadLine applies each
 * following line to the latest one, either as a setting or as a layer. Errors carry the file and
 * the line number, counted from 1.
 */
using System.Globalization;

namespace Pack.Sounds;

/// <summary>Reads a file of effects, see content/sounds/README.md.</summary>
static class EffectReader
{
    public static List<Effect> Read(string file)
    {
        var effects = new List<Effect>();
        string[] lines = File.ReadAllLines(file);
        for (int i = 0; i < lines.Length; i++)
        {
            string text = lines[i].Split('#')[0].Trim();
            if (text.Length == 0) continue;
            if (text[0] == '[') effects.Add(new(text.Trim('[', ']')));
            else if (effects.Count == 0) throw new SourceException(file, i + 1, "a [name] must come first");
            else ReadLine(effects[^1], file, i + 1, text);
        }
        return effects;
    }

    static void ReadLine(Effect effect, string file, int line, string text)
    {
        string[] words = text.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
        switch (words[0])
        {
            // Takes the rest of the line, so a path may hold spaces. A second line of this kind
            // replaces the first.
            case "as": effect.Paths = text[2..].Split(',', StringSplitOptions.TrimEntries); break;
            // A missing or unknown group fails the condition and falls to the fault below.
            case "group" when words.Length == 2 && Effects.Loudness.ContainsKey(words[1]): effect.Group = words[1]; break;
            case "group": throw new SourceException(file, line, $"the groups are {string.Join(", ", Effects.Loudness.Keys)}");
            case "takes": effect.Takes = (int)Number(1); break;
            case "vary": effect.Variety = Number(1) / 100; break;
            // Also sets the group, so a group line has to come after this one to take effect.
            case "loop": (effect.Loop, effect.Group, effect.Stereo) = (Number(1), "loop", true); break;
            case "stereo": effect.Stereo = true; break;
            case "room": (effect.Room, effect.Echo) = (new(Number(1), 0.45), Number(2) / 100); break;
            default:
                if (!Layers.Kinds.ContainsKey(words[0]))
                    throw new SourceException(file, line, $"{words[0]} is unknown; the layers are {string.Join(", ", Layers.Kinds.Keys)}");
                // The order of layers counts, as Effects seeds a layer's dice with its index.
                effect.Layers.Add(new(file, line, words[0], words.Skip(1)));
                break;
        }

        // The invariant culture reads 0.5 alike on all machines.
        double Number(int index) => index < words.Length && double.TryParse(words[index], CultureInfo.InvariantCulture, out double number)
            ? number
            : throw new SourceException(file, line, $"{words[0]} needs a number");
    }
}
