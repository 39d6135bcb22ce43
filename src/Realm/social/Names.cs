using System.Text;

namespace Realm;

/// <summary>The rules for names that players give: to roles, guilds, pets and whatever else.</summary>
static class Names
{
    /// <summary>Markup, faces and placeholders; the underscore parts the fields of a link, and names are used as links.</summary>
    const string Reserved = "[]<>{}#_";

    /// <param name="fieldWidth">In bytes, of the field in which the name travels. It ends with a zero.</param>
    public static bool IsValid(string name, int fieldWidth = Role.NameLength) =>
        name != "" && !StandsForSystem(name) && Encoding.UTF8.GetByteCount(name) < fieldWidth
        && !name.AsSpan().ContainsAny(Reserved) && name.EnumerateRunes().All(PlayerText.IsVisible);

    public static Result CheckForRole(Server server, string name) =>
        !IsValid(name) ? Result.NameRefused : server.Roles.Find(name) is not null ? Result.NameTaken : Result.Done;

    /// <summary>Clients show the lines of these senders as the system's.</summary>
    static bool StandsForSystem(string name) => name is "1" or "2";
}
