using System.Text.RegularExpressions;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;

namespace Realm;

/// <summary>The web services for registering and changing accounts. Each form is answered with an "errortype" and a "message" for the
/// player.</summary>
sealed partial class MemberServices(Server server, HashQueue passwords)
{
    const int Registered = 1000, NamedAccount = 1001, Guest = 1010, Upgraded = 1012, CodeSent = 1015, CodeFits = 1050,
        PasswordSet = 1100, Certified = 2000, Bound = 3012, Refused = 3000;
    const int ShortestDevice = 8;
    const double SecondsToPlay = 60;

    static readonly Reply WrongCode = new(Refused, "验证码错误或已过期"), Taken = new(Refused, "该账号已被注册"),
        NoSuchMember = new(Refused, "没有这个正式账号，请检查账号名、手机号或邮箱"), Busy = new(Refused, HashQueue.Busy);

    /// <summary>The codes for new telephone numbers and addresses. They are shown to anybody who asks, so they are kept apart from the codes that
    /// reset a password and must never open an account.</summary>
    readonly ShownCodes newContacts = new(server.Timers);
    readonly Codes resets = new(server.Timers);

    [GeneratedRegex(@"^1[0-9]{10}\z")]
    private static partial Regex Phone { get; }

    [GeneratedRegex(@"^[a-zA-Z0-9_.+-]+@[a-zA-Z0-9_-]+(\.[a-zA-Z0-9_-]+)+\z")]
    private static partial Regex Mail { get; }

    /// <summary>The characters and the length that names and passwords must have.</summary>
    [GeneratedRegex(@"^[a-zA-Z0-9_]{6,16}\z")]
    private static partial Regex Word { get; }

    /// <summary>Limits new accounts: at once as many as the world takes players, and then one every ten seconds. Each account is kept for ever and
    /// costs a little time.</summary>
    readonly Allowance newAccounts = new(Math.Max(server.Options.MostPlayers, 1), secondsEach: 10);
    /// <summary>New accounts with which nobody may have played yet, the oldest first.</summary>
    readonly Queue<(Account Account, double Since)> unplayed = [];

    Accounts Accounts => server.Accounts;

    public void Map(WebApplication web)
    {
        Service("SendPhoneCode", f => Phone.IsMatch(f["phone"]) ? SendNewCode(f["phone"]) : new(Refused, "请输入正确的手机号"));
        Service("SendEmailCode", f => Mail.IsMatch(f["email"]) ? SendNewCode(f["email"]) : new(Refused, "请输入正确的邮箱"));
        Service("SendCode", f => SendResetCode(f["phone"]));
        Service("CheckCode", f => ProvenBy(f) is not null ? new(CodeFits, "验证码正确") : WrongCode);
        Service("updatePhone", Bind);
        // The player's real name and identity number are accepted without being read or stored.
        Service("updateUserReal", _ => new(Certified, "实名认证已通过"));
        WithPassword("RegisterPhone", (f, password) => Register(f["phone"], f["phone_code"], password));
        WithPassword("RegisterEmail", (f, password) => Register(f["email"], f["email_code"], password));
        WithPassword("personality", (f, password) => RegisterName(f["account"], password));
        WithPassword("RetPassword", ResetPassword);
        WithPassword("updateUser", Upgrade);
        Service("generate", f => MakeGuest(f["imei"]));

        void Post(string name, Func<Form, Task<Reply>> answer) =>
            web.MapPost("/pass/game/" + name, async (HttpRequest request) => await answer(await Form.Read(request)));

        void Service(string name, Func<Form, Reply> answer) => Post(name, f => Task.FromResult(server.Ask(() => answer(f))));

        void WithPassword(string name, Func<Form, PasswordHash, Reply> answer) => Post(name, async f =>
            Word.IsMatch(f["password"]) ? await Hashed(f["password"], password => answer(f, password)) : new(Refused, "密码为6到16位字母、数字或下划线"));
    }

    /// <summary>Answers a form once its password is hashed. This takes a while, and the world goes on meanwhile.</summary>
    async Task<Reply> Hashed(string password, Func<PasswordHash, Reply> answer) =>
        passwords.Run(() => PasswordHash.Of(password)) is { } hashing && await hashing is var hash ? server.Ask(() => answer(hash)) : Busy;

    /// <summary>Shows the player a code for a new telephone number or address. It cannot be sent there, as this server sends no messages to
    /// telephones or mailboxes.</summary>
    Reply SendNewCode(string contact)
    {
        if (contact.Length >= Account.NameLength) return new(Refused, $"邮箱不能超过{Account.NameLength - 1}个字符");
        return IsTaken(contact) ? Taken : new(CodeSent, "您的验证码是 " + newContacts.New(contact));
    }

    /// <summary>Sends the operator a code for a new password, with the name of the account that it opens and the address of its owner.</summary>
    Reply SendResetCode(string nameOrContact)
    {
        if (FindMember(nameOrContact) is not { } account) return NoSuchMember;
        if (!account.ResetCodes.TryTake(server.Timers.Now)) return new(Refused, "请求过于频繁，请稍后再试");
        string address = account.Contact is { } contact && contact != account.Name ? $"（{contact}）" : " ";
        server.Options.TellOperator($"账号 {account.Name}{address}重置密码的验证码是 {resets.New(account)}");
        return new(CodeSent, "验证码已发给本服务器的管理员");
    }

    Reply Register(string contact, string code, PasswordHash password)
    {
        if (!newContacts.Fit(contact, code)) return WrongCode;
        if (IsTaken(contact)) return Taken;
        if (!MayAdd()) return Busy;
        Note(Accounts.Add(contact, password)).Contact = contact;
        return new(Registered, "");
    }

    Reply RegisterName(string name, PasswordHash password)
    {
        if (!Word.IsMatch(name)) return new(Refused, "账号为6到16位字母、数字或下划线");
        if (IsTaken(name)) return Taken;
        if (!MayAdd()) return Busy;
        Note(Accounts.Add(name, password));
        return new(NamedAccount, "");
    }

    /// <summary>Returns the account for which the form's code was made; null if the code is wrong.</summary>
    Account? ProvenBy(Form f) => FindMember(f["phone"]) is { } account && resets.Fit(account, f["phone_code"]) ? account : null;

    Reply ResetPassword(Form f, PasswordHash password)
    {
        if (ProvenBy(f) is not { } account) return WrongCode;
        account.ChangePassword(password);
        account.Session?.Kick();
        resets.Forget(account);
        return new(PasswordSet, "密码已重置，请重新登录");
    }

    /// <summary>Makes an account for a guest, or finds the one that he has. The ID of his device is its password. The answer's message is the name of
    /// the account.</summary>
    Reply MakeGuest(string device)
    {
        if (device.Length < ShortestDevice) return new(Refused, "无法识别您的设备，请注册账号");
        if (Accounts.FindGuest(device) is { } known) return new(Guest, known.Name);
        return MayAdd() ? new(Guest, Note(Accounts.AddGuest(device)).Name) : Busy;
    }

    /// <summary>Whether an account may be added. If too many were added lately, an old one is removed with which nobody has begun to play. Otherwise
    /// a stranger could use up all new accounts.</summary>
    bool MayAdd()
    {
        if (newAccounts.TryTake(server.Timers.Now)) return true;
        while (unplayed.TryPeek(out var oldest) && server.Timers.Now - oldest.Since >= SecondsToPlay)
        {
            unplayed.Dequeue();
            if (oldest.Account is not { Roles.Count: 0, Banned: false }) continue;
            if (oldest.Account.Session is { Open: true })
            {
                Note(oldest.Account);
                continue;
            }
            Accounts.Remove(oldest.Account);
            return true;
        }
        return false;
    }

    Account Note(Account added)
    {
        unplayed.Enqueue((added, server.Timers.Now));
        return added;
    }

    Reply Upgrade(Form f, PasswordHash password)
    {
        string contact = f["phone"];
        if (!newContacts.Fit(contact, f["phone_code"])) return WrongCode;
        if (Accounts.FindGuest(f["imei"]) is not { } guest || guest.Name != f["account"]) return new(Refused, "没有这个游客账号");
        if (IsTaken(contact)) return Taken;
        (guest.Name, guest.Contact, guest.DeviceDigest) = (contact, contact, null);
        guest.ChangePassword(password);
        return new(Upgraded, "游客账号升级成功");
    }

    Reply Bind(Form f)
    {
        string contact = f["phone"];
        if (!newContacts.Fit(contact, f["phone_code"])) return WrongCode;
        // The token proves that the account belongs to the player. Without it, anybody could bind his own address to the account and then take it
        // over by a new password.
        if (Accounts.Find(f["account"]) is not { } account || !Secrets.Same(account.Token, f["token"])) return new(Refused, "请先登录");
        if (account.Contact is not null) return new(Refused, "该账号已绑定手机或邮箱");
        if (IsTaken(contact)) return Taken;
        account.Contact = contact;
        return new(Bound, "绑定成功");
    }

    bool IsTaken(string nameOrContact) => Accounts.FindByAny(nameOrContact) is not null;

    /// <summary>Finds the account of a member. A guest has no password that he could forget.</summary>
    Account? FindMember(string nameOrContact) => Accounts.FindByAny(nameOrContact) is { DeviceDigest: null } account ? account : null;

    sealed record Reply(int errortype, string message);
}
