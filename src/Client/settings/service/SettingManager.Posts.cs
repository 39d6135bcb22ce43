/*
 * Keeps posts by id: RequestPost asks for those of type Post, and AddPost stores what arrives and
 * raises PostAdded.
 */
namespace Qinglan;

// Posts from the server. They are kept when the player logs out.
partial class SettingManager
{
    readonly Dictionary<int, PostVo> _posts = [];

    public event Action? PostAdded;

    public void RequestPost() => new GCAskNotice(PostType.Post).Send();

    public void AddPost(int id, PostType type, string time, string title, string content, string author)
    {
        // A known id replaces the older post. It is stored before the event, so listeners already
        // find it.
        _posts[id] = new(id, type, time, title, content, author);
        PostAdded?.Invoke();
    }

    public PostVo? GetSystemPostVo() => PostsOf(PostType.System).FirstOrDefault();
    public List<PostVo> PostsOf(PostType type) => [.. _posts.Values.Where(post => post.Type == type)];
}
