namespace Realm;

/// <summary>Why the login link refuses a client. The client shows the text "ls_login_" with this number.</summary>
enum LoginRefusal
{
    NoName = -1,
    Banned = -2,
    NoProof = -3,
    OldClient = -4,
    Closed = -5,
    TooOften = -6,
}
