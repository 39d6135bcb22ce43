using System.Text.RegularExpressions;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Http;

namespace Realm;

/// <summary>Becoming a member and changing the account. Each form is answered with "errortype" and a "message" for the
/// player.</summary>
static partial class MemberServices
{
    const int Registered = 1000, NamedAccount = 1001, Guest = 1010, Upgraded = 1012, CodeSent = 1015, CodeFits = 1050,
        PasswordSet = 1100, Certified = 2000, Bound = 3012, Refused = 3000;

    [GeneratedRegex("^1[0-9]{10}$")]
    private static partial Regex Phone { get; }

    [GeneratedRegex(@"^[^@\s]+@[^@\s]+\.[^@\s]+$")]
    private static partial Regex Mail { get; }

    [GeneratedRegex("^[a-zA-Z0-9_]{6,16}$")]
    private static partial Regex Name { get; }

    [GeneratedRegex("^[a-zA-Z0-9_]{6,20}$")]
    private static partial Regex Password { get; }

    public static void Map(WebApplication web, Server server)
    {
        var codes = new Codes();
        Service("SendPhoneCode", f => SendCode(f["phone"], Phone, member: false));
        Service("SendEmailCode", f => SendCode(f["email"], Mail, member: false));
        Service("SendCode", f => SendCode(f["phone"], null, member: true));
        Service("RegisterPhone", f => Register(f["phone"], f["phone_code"], f["password"]));
        Service("RegisterEmail", f => Register(f["email"], f["email_code"], f["password"]));
        Service("CheckCode", f => codes.Fit(f["phone"], f["phone_code"]) ? new(CodeFits, "验证码正确") : WrongCode);
        Service("RetPassword", SetPassword);
        Service("generate", MakeGuest);
        Service("updateUser", Upgrade);
        Service("personality", f => !Name.IsMatch(f["account"]) ? new(Refused, "账号为6到16位字母、数字或下划线")
            : Join(f["account"], f["password"], null, NamedAccount));
        Service("updatePhone", Bind);
        // Who the player is remains with the player: nothing of it is kept.
        Service("updateUserReal", _ => new(Certified, "实名认证已通过"));

        void Service(string name, Func<Form, Reply> answer) => web.MapPost("/pass/game/" + name, async (HttpRequest request) =>
        {
            var form = new Form(await request.ReadFormAsync());
            return server.Ask(() => answer(form));
        });

        // There is nobody here who could send messages to telephones: the player reads the code in the game.
        Reply SendCode(string contact, Regex? kind, bool member)
        {
            if (kind?.IsMatch(contact) == false) return new(Refused, kind == Phone ? "请输入正确的手机号" : "请输入正确的邮箱");
            bool known = server.Accounts.FindByContact(contact) is not null;
            if (known != member) return new(Refused, known ? "该账号已被注册" : "没有绑定该手机或邮箱的账号");
            return new(CodeSent, "您的验证码是 " + codes.New(contact));
        }

        Reply Register(string contact, string code, string password)
        {
            if (!codes.Fit(contact, code)) return WrongCode;
            return Join(contact, password, contact, Registered);
        }

        Reply Join(string name, string password, string? contact, int done)
        {
            if (!Password.IsMatch(password)) return BadPassword;
            if (server.Accounts.Find(name) is not null) return new(Refused, "该账号已被注册");
            server.Accounts.Add(name, password).Contact = contact;
            return new(done, "");
        }

        Reply SetPassword(Form f)
        {
            if (!codes.Fit(f["phone"], f["phone_code"])) return WrongCode;
            if (!Password.IsMatch(f["password"])) return BadPassword;
            if (server.Accounts.FindByContact(f["phone"]) is not { } account) return new(Refused, "没有绑定该手机或邮箱的账号");
            account.Password = PasswordHash.Of(f["password"]);
            codes.Forget(f["phone"]);
            return new(PasswordSet, "密码已重置，请重新登录");
        }

        // The device is the guest's password; the message is the name of the account.
        Reply MakeGuest(Form f)
        {
            string device = f["imei"];
            if (device.Length < 8) return new(Refused, "无法识别您的设备，请注册账号");
            var guest = server.Accounts.FindGuest(device) ?? server.Accounts.Add($"guest{server.Accounts.NewId():00000}", device);
            guest.Device = device;
            return new(Guest, guest.Name);
        }

        Reply Upgrade(Form f)
        {
            string contact = f["phone"];
            if (!codes.Fit(contact, f["phone_code"])) return WrongCode;
            if (!Password.IsMatch(f["password"])) return BadPassword;
            if (server.Accounts.FindGuest(f["imei"]) is not { } guest || guest.Name != f["account"]) return new(Refused, "没有这个游客账号");
            if (server.Accounts.Find(contact) is not null) return new(Refused, "该账号已被注册");
            (guest.Name, guest.Contact, guest.Device, guest.Password) = (contact, contact, null, PasswordHash.Of(f["password"]));
            codes.Forget(contact);
            return new(Upgraded, "游客账号升级成功");
        }

        Reply Bind(Form f)
        {
            if (!codes.Fit(f["phone"], f["phone_code"])) return WrongCode;
            // The token proves that the account is the player's own; else anybody could take it over by a new password.
            if (server.Accounts.Find(f["account"]) is not { } account || !Secrets.Same(account.Token, f["token"])) return new(Refused, "请先登录");
            if (account.Contact is not null) return new(Refused, "该账号已绑定手机");
            account.Contact = f["phone"];
            codes.Forget(f["phone"]);
            return new(Bound, "手机绑定成功");
        }
    }

    static readonly Reply WrongCode = new(Refused, "验证码错误或已过期"), BadPassword = new(Refused, "密码为6到20位字母、数字或下划线");

    sealed record Reply(int errortype, string message);

    /// <summary>A field that is missing is empty.</summary>
    sealed class Form(IFormCollection fields)
    {
        public string this[string name] => fields[name].ToString();
    }
}
