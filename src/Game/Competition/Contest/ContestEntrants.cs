using GameLib.Foundation;
using GameLib.Wire;

namespace GameLib.Competition;

/// <summary>Entrants whose number is below zero belong to the game: their names and comments are keys of its texts.</summary>
public static class ContestEntrants
{
    extension(SContestEntry entry)
    {
        /// <summary>The avatar with the name that is shown.</summary>
        public SAvatarInfo Named => entry.sn < 0 ? entry.avatar with { nick = LanguageDataTable.GetObjectLanguage(entry.avatar.nick) } : entry.avatar;

        public string Comment => entry.sn < 0 ? LanguageDataTable.GetObjectLanguage(entry.comments) : entry.comments;
    }
}
