/*
 * Builds the messages by which clients learn of masters, apprentices, applicants and candidates.
 * The lists give their counts first and then repeat one layout, written by Person, for each role
 * in them, while Tell sends that layout alone for a single event. A change to Person therefore
 * alters all of these messages at once.
 */
using static Rules.eMasterABaseOptType;

namespace Realm;

static class MentorMessages
{
    const byte Stranger = 0, Master = 1, Apprentice = 2;

    /// <summary>Tells a player what has happened between him and another role. Nothing is sent if he is offline.</summary>
    public static void Tell(Server server, Role role, Role other, eMasterABaseOptType what) =>
        server.Players.GetValueOrDefault(role.Id)?.Send(Person(new(eG2CType.G2C_NotifyResponseMasterAOper), server, role, other, what));

    /// <summary>
    /// Writes the master, then the apprentices, then the applicants, in the order of the counts.
    /// One master, two apprentices and four applicants give the counts 3, 1, 2, 4.
    /// </summary>
    public static FrameWriter Relations(Server server, Role role)
    {
        List<Role> masters = server.MasterOf(role) is { } master ? [master] : [], apprentices = server.ApprenticesOf(role);
        var wishes = role.Mentorship.Applications;
        var applicants = server.RolesOf(wishes.Keys);
        return new FrameWriter(eG2CType.G2C_NotifyResponseMasterAData)
            .I32(masters.Count + apprentices.Count).U8((byte)masters.Count).U8((byte)apprentices.Count).I32(applicants.Count)
            .All(masters.Concat(apprentices), (w, one) => Person(w, server, role, one))
            .All(applicants, (w, one) => Person(w, server, role, one, wishes[one.Id]));
    }

    /// <summary>
    /// The number of people goes into one byte, so callers must pass a short list, such as one
    /// page.
    /// </summary>
    public static FrameWriter Candidates(Server server, Role role, eMasterABaseOptType operation, List<Role> people) =>
        new FrameWriter(eG2CType.G2C_NotifyResponseMasterAList).U8((byte)operation).U8((byte)people.Count)
            .All(people, (w, one) => Person(w, server, role, one));

    public static FrameWriter Fellows(Server server, Role master)
    {
        var people = server.ApprenticesOf(master);
        return new FrameWriter(eG2CType.G2C_NotifyResponseMasterRebellionData).I32(people.Count)
            .All(people, (w, one) => Person(w, server, master, one));
    }

    /// <summary>Writes the data of another role, with its relation to the role that reads the message.</summary>
    static FrameWriter Person(FrameWriter w, Server server, Role role, Role other, eMasterABaseOptType what = eMasterType_Start)
    {
        byte relation = role.Mentorship.Master == other.Id ? Master : other.Mentorship.Master == role.Id ? Apprentice : Stranger;
        // The lesson is kept with the apprentice of the pair, whichever of the two reads the
        // message. Strangers have none, which StageOf turns into 0.
        var lesson = relation == Stranger ? null : (relation == Master ? role : other).Mentorship.Lesson;
        return w.U32(other.Level).U8((byte)server.VipOf(other).Level).I32(other.Career).U8(other.Sex).U32(server.PowerOf(other))
            .Text(other.Looks.GuildName, Role.NameLength).I32(Teaching.PointsOf(server, other))
            .U8((byte)what).U8(relation).U32(other.Id).Text(other.Name, Role.NameLength).U8(Lessons.StageOf(lesson));
    }
}
