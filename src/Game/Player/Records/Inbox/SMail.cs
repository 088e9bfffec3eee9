using GameLib.Net;
using GameLib.Wire;

namespace GameLib.Player;

/// <summary>The player's mail.</summary>
public sealed class SMail
{
    public List<SMailInfo> mailInfo { get; set; } = [];

    /// <summary>The mails on the open page.</summary>
    public List<SMailInfo> mailInfoSort { get; private set; } = [];

    /// <summary>Set by the open page to be redrawn.</summary>
    public Action? mailRefill { get; set; }

    /// <summary>Set by the open page to collect a mail, given its category, its id and when it was sent.</summary>
    public Action<string, SMailID, long>? mailReceive { get; set; }

    /// <summary>Set by the open page to decline a player's friend request.</summary>
    public Action<long>? mailDecline { get; set; }

    /// <summary>Lists the mails of a <see cref="MailKind"/>. Expired mails are removed.</summary>
    public void SetMailInfoSort(string _tab_type)
    {
        mailInfo.RemoveAll(IsExpired);
        mailInfoSort = mailInfo.FindAll(mail => _tab_type == MailKind.All || mail.category == _tab_type);
        mailRefill?.Invoke();
    }

    /// <summary>Removes the mails whose time has ended on the open page.</summary>
    public void RemoveExpired()
    {
        mailInfo.RemoveAll(IsExpired);
        mailInfoSort.RemoveAll(IsExpired);
        mailRefill?.Invoke();
    }

    public void RemoveMail(string _category, List<long> _mail_nums)
    {
        if (_mail_nums.Count == 0) return;
        bool IsGone(SMailInfo mail) => mail.category == _category && _mail_nums.Contains(mail.num);
        mailInfo.RemoveAll(IsGone);
        mailInfoSort.RemoveAll(IsGone);
        mailRefill?.Invoke();
    }

    /// <summary>Whether a mail brings something of a kind.</summary>
    public bool IsPresentType(SMailID _mail_ids, EPresentType _type) => mailInfo.Exists(mail =>
        mail.category == _mail_ids.category && mail.num == _mail_ids.num && mail.attachType == (int)_type);

    private static bool IsExpired(SMailInfo mail) => mail.expireTs > 0 && mail.expireTs <= ANetManager.Instance.unixTimeStamp;
}
