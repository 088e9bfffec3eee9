namespace GameLib;

/// <summary>The player's mail.</summary>
public sealed class SMail
{
    /// <summary>All of it.</summary>
    public List<SMailInfo> mailInfo { get; set; } = [];

    /// <summary>What the open page shows.</summary>
    public List<SMailInfo> mailInfoSort { get; private set; } = [];

    /// <summary>Chooses what a page shows: "a" everything, else the mails of a category.</summary>
    public void SetMailInfoSort(string _tab_type) => mailInfoSort = mailInfo.FindAll(mail => _tab_type == "a" || mail.category == _tab_type);
}
