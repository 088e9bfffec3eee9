namespace GameLib;

/// <summary>The player's mail: "g" gifts, "h" hearts, "f" friend requests.</summary>
public sealed class SMail
{
    public List<SMailInfo> mailInfo { get; set; } = [];

    /// <summary>What the open page shows.</summary>
    public List<SMailInfo> mailInfoSort { get; private set; } = [];

    /// <summary>Draws the open page anew.</summary>
    public Action? mailRefill { get; set; }

    /// <summary>Collects one mail: its category, itself and when it was sent.</summary>
    public Action<string, SMailID, long>? mailReceive { get; set; }

    /// <summary>Declines a player's request.</summary>
    public Action<long>? mailDecline { get; set; }

    /// <summary>Chooses what a page shows: "a" everything, else the mails of a category. What has expired goes.</summary>
    public void SetMailInfoSort(string _tab_type)
    {
        mailInfo.RemoveAll(static mail => mail.expireTs > 0 && mail.expireTs <= ANetManager.Instance.unixTimeStamp);
        mailInfoSort = mailInfo.FindAll(mail => _tab_type == "a" || mail.category == _tab_type);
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
}
