using Qinglan;
using Realm;
using Role = Realm.Role;

namespace Showcase;

/// <summary>Steps for chapters that need friends.</summary>
static class FriendSteps
{
    extension(Playing game)
    {
        /// <summary>Residents who are online and whose level allows friends.</summary>
        public List<Role> Residents(int count) =>
            [.. game.Server.Residents.Pick(count, level: 30, role => role.Level >= FriendRules.FirstLevel).Select(one => one.Role)];

        /// <summary>Makes these roles the player's friends, without an application.</summary>
        public Playing Befriend(IEnumerable<Role> roles, int friendship = 0)
        {
            foreach (var role in roles)
            {
                game.Server.Befriend(game.OnRealm.Role, role);
                game.Server.AddFriendship(game.OnRealm.Role, role, friendship);
            }
            return game.Wait(0.2f);
        }

        /// <summary>Opens the list of friends from the HUD.</summary>
        public Playing OpenFriends() => game.Tap("bottom/friend").Tap("tab/tab2").Tap("btn_haoYou").Wait(0.2f);

        /// <summary>The path of a friend's row in the list of friends.</summary>
        public string RowOf(Role friend) => $"Grid/friend/Grid/{FriendManager.Instance.MyFriendList.FindIndex(one => one.Name == friend.Name)}";
    }
}
