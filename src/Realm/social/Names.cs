using System.Text;

namespace Realm;

/// <summary>The rules for names that players give: to roles, guilds, pets and whatever else.</summary>
static class Names
{
    /// <summary>Characters that names may not contain. Clients read them as markup, faces and placeholders. The underscore separates the fields of a
    /// link, in which names are used.</summary>
    const string Reserved = "[]<>{}#_";

    /// <param name="fieldWidth">The bytes of the message field that holds the name, including the zero at its end.</param>
    public static bool IsValid(string name, int fieldWidth = Role.NameLength) =>
        name != "" && !StandsForSystem(name) && Encoding.UTF8.GetByteCount(name) < fieldWidth
        && !name.AsSpan().ContainsAny(Reserved) && name.EnumerateRunes().All(PlayerText.IsVisible);

    public static Result CheckForRole(Server server, string name) =>
        !IsValid(name) ? Result.NameRefused : server.Roles.Find(name) is not null ? Result.NameTaken : Result.Done;

    /// <summary>True for the names by which clients recognise lines of the system.</summary>
    static bool StandsForSystem(string name) => name is "1" or "2";
}
