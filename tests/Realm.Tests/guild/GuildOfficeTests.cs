/*
 * Tries one guild request from every office and notes which offices change anything by it. Each
 * office gets a guild of its own with a member and an applicant, so what one officer does cannot
 * spoil the next one's try. The effect is judged by comparing the stored text of all guilds before
 * and after the request, whatever the request is about.
 */
namespace RealmTests;

public sealed class GuildOfficeTests : IDisposable
{
    readonly Server server = new(new() { Content = Content.OfGame });

    public void Dispose() => server.Dispose();

    /// <summary>With the right for it, a member's request must change the guild. Without the right, it must change nothing.</summary>
    [Theory]
    [InlineData("appoint", (int)Office.Statesman)]
    [InlineData("refuse an applicant", (int)Office.Statesman)]
    [InlineData("refuse all applicants", (int)Office.Statesman)]
    [InlineData("admit everybody", (int)Office.Statesman)]
    [InlineData("remove a member", (int)Office.Deputy)]
    [InlineData("write the notice", (int)Office.Deputy)]
    [InlineData("raise the level", (int)Office.Deputy)]
    public void A_right_belongs_to_an_office_and_those_above(string right, int lowest)
    {
        List<Office> able = [];
        for (var office = Office.Leader; office <= Office.Member; office++)
        {
            // The office's number serves as the officer's ID, and 10 and 20 are added for the
            // other two. This keeps the IDs apart as long as the offices' numbers stay below 10.
            var officer = Visitor.Enter(server, (uint)office, $"{office}");
            Visitor.Enter(server, 10 + (uint)office, $"member {office}");
            Visitor.Enter(server, 20 + (uint)office, $"applicant {office}");
            var (role, member, applicant) = (Role((uint)office), Role(10 + (uint)office), Role(20 + (uint)office));
            var guild = server.Guilds.Found(role, $"{office}");
            // Admitting the founder again, with an office, puts him into the one under test.
            server.Guilds.Admit(guild, role, office);
            server.Guilds.Admit(guild, member);
            // Without somebody waiting, refusing applicants would change nothing even for those
            // who have the right. The full treasury likewise keeps a want of money from looking
            // like a want of right.
            guild.Applicants.Add(applicant.Id);
            guild.Treasury = 100_000_000;

            string before = State();
            officer.Send(right switch
            {
                "appoint" => new FrameWriter(eC2GType.C2G_GCGuildSetOfficeReq).U32(member.Id).U16((ushort)Office.Elite),
                "refuse an applicant" => new FrameWriter(eC2GType.C2G_GCGuildApplyAgreeReq).U32(applicant.Id).Bool(false),
                "refuse all applicants" => new FrameWriter(eC2GType.C2G_GCGuildApplyClearReq),
                "admit everybody" => new FrameWriter(eC2GType.ToGSFromGC_GCGuildSetStatus).Bool(true),
                "remove a member" => new FrameWriter(eC2GType.C2G_GCGuildKickOutReq).U32(member.Id),
                "write the notice" => new FrameWriter(eC2GType.C2G_GCGuildChangePostReq).Text("notice", GuildMessages.NoticeBytes),
                _ => new FrameWriter(eC2GType.C2G_GCUpdateGuildLevelReq).U8((byte)(guild.Level + 1)),
            });
            // Nothing steps the server between the two snapshots, so the request alone can account
            // for a difference.
            if (State() != before) able.Add(office);
        }
        // Offices are numbered from the leader's 1 downwards in rank. If the lowest able office is
        // number 3, the list must be exactly 1, 2, 3: a gap fails as well as one office too many.
        Assert.Equal(Enumerable.Range(1, lowest).Select(office => (Office)office), able);
    }

    /// <summary>
    /// Leaves the residents out, so that the text covers what the visitors have done.
    /// </summary>
    string State() => server.Store.Snapshot(withResidents: false)["world guilds"];
    Role Role(uint id) => server.Accounts.Roles.Single(role => role.Id == id);
}
