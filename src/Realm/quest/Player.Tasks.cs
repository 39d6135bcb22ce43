/*
 * Lets other code reach a player's task book.
 */
namespace Realm;

sealed partial class Player
{
    /// <summary>
    /// The book stores nothing itself; tasks live in the role's TaskState.
    /// </summary>
    public TaskBook Tasks => Transient<TaskBook>();
}
