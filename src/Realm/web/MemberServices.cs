using System.Text.RegularExpressions;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;

namespace Realm;

/// <summary>Becoming a member and changing the account. Each form is answered with "errortype" and a "message" for the
/// player.</summary>
sealed partial class MemberServices(Server server, HashQueue passwords)
{
    const int Registered = 1000, NamedAccount = 1001, Guest = 1010, Upgraded = 1012, CodeSent = 1015, CodeFits = 1050,
        PasswordSet = 1100, Certified = 2000, Bound = 3012, Refused = 3000;
    const int ShortestDevice = 8;
    const double SecondsToPlay = 60;

    static readonly Reply WrongCode = new(Refused, "验证码错误或已过期"), Taken = new(Refused, "该账号已被注册"),
        NoSuchContact = new(Refused, "没有绑定该手机或邮箱的账号"), Busy = new(Refused, HashQueue.Busy);

    /// <summary>Kept apart: whoever asks reads a code for a new contact, so it must never open an account.</summary>
    readonly ShownCodes newContacts = new(server.Timers);
    readonly Codes resets = new(server.Timers);

    [GeneratedRegex(@"^1[0-9]{10}\z")]
    private static partial Regex Phone { get; }

    [GeneratedRegex(@"^[a-zA-Z0-9_.+-]+@[a-zA-Z0-9_-]+(\.[a-zA-Z0-9_-]+)+\z")]
    private static partial Regex Mail { get; }

    /// <summary>Of names and passwords.</summary>
    [GeneratedRegex(@"^[a-zA-Z0-9_]{6,16}\z")]
    private static partial Regex Word { get; }

    /// <summary>As many as the world takes players, and then one after the other: each account stays for ever, and costs a little time.</summary>
    readonly Allowance newAccounts = new(Math.Max(server.Options.MostPlayers, 1), secondsEach: 10);
    /// <summary>The oldest first.</summary>
    readonly Queue<(Account Account, double Since)> unplayed = [];

    Accounts Accounts => server.Accounts;

    public void Map(WebApplication web)
    {
        Service("SendPhoneCode", f => Phone.IsMatch(f["phone"]) ? SendNewCode(f["phone"]) : new(Refused, "请输入正确的手机号"));
        Service("SendEmailCode", f => Mail.IsMatch(f["email"]) ? SendNewCode(f["email"]) : new(Refused, "请输入正确的邮箱"));
        Service("SendCode", f => SendResetCode(f["phone"]));
        Service("CheckCode", f => ProvenBy(f) is not null ? new(CodeFits, "验证码正确") : WrongCode);
        Service("updatePhone", Bind);
        // Who the player is remains with the player: nothing of it is kept.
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

    /// <summary>The hash takes a while: the world goes on meanwhile.</summary>
    async Task<Reply> Hashed(string password, Func<PasswordHash, Reply> answer) =>
        passwords.Run(() => PasswordHash.Of(password)) is { } hashing && await hashing is var hash ? server.Ask(() => answer(hash)) : Busy;

    /// <summary>There is nobody here who could send messages to telephones: the player reads the code in the game.</summary>
    Reply SendNewCode(string contact)
    {
        if (contact.Length >= Account.NameLength) return new(Refused, $"邮箱不能超过{Account.NameLength - 1}个字符");
        return IsTaken(contact) ? Taken : new(CodeSent, "您的验证码是 " + newContacts.New(contact));
    }

    Reply SendResetCode(string contact)
    {
        if (Accounts.FindByContact(contact) is not { } account) return NoSuchContact;
        if (!account.ResetCodes.TryTake(server.Timers.Now)) return new(Refused, "请求过于频繁，请稍后再试");
        server.Options.TellOperator($"{contact} 重置密码的验证码是 {resets.New(account)}");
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

    /// <summary>The account for which this code was sent; null if it is wrong.</summary>
    Account? ProvenBy(Form f) => Accounts.FindByContact(f["phone"]) is { } account && resets.Fit(account, f["phone_code"]) ? account : null;

    Reply ResetPassword(Form f, PasswordHash password)
    {
        if (ProvenBy(f) is not { } account) return WrongCode;
        account.ChangePassword(password);
        account.Session?.Kick();
        resets.Forget(account);
        return new(PasswordSet, "密码已重置，请重新登录");
    }

    /// <summary>The device is the guest's password; the message is the name of the account.</summary>
    Reply MakeGuest(string device)
    {
        if (device.Length < ShortestDevice) return new(Refused, "无法识别您的设备，请注册账号");
        if (Accounts.FindGuest(device) is { } known) return new(Guest, known.Name);
        return MayAdd() ? new(Guest, Note(Accounts.AddGuest(device)).Name) : Busy;
    }

    /// <summary>When there are too many, one with which nobody has begun to play makes room: else a stranger could take them all.</summary>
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
        // The token proves that the account is the player's own; else anybody could take it over by a new password.
        if (Accounts.Find(f["account"]) is not { } account || !Secrets.Same(account.Token, f["token"])) return new(Refused, "请先登录");
        if (account.Contact is not null) return new(Refused, "该账号已绑定手机或邮箱");
        if (Accounts.FindByContact(contact) is not null) return Taken;
        account.Contact = contact;
        return new(Bound, "绑定成功");
    }

    bool IsTaken(string nameOrContact) => (Accounts.Find(nameOrContact) ?? Accounts.FindByContact(nameOrContact)) is not null;

    sealed record Reply(int errortype, string message);
}
