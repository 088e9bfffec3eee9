/*
 * Holds the help texts of the developer console as fixed pages, found by the command that opens
 * them. A page is an array of lines, with colours and sizes written as the tags that DevLog's
 * pattern reads. The page "/?" leads to the others, which begin and end with the separator Line.
 * Nothing ties these texts to the code that runs the commands: names, ranges and amounts are
 * copies, so a change to a command or shortcut in DevPresenter needs the same change here by hand.
 */
namespace GameLib.DevTools;

/// <summary>The pages that the console shows for its help commands.</summary>
internal static class DevHelp
{
    /// <summary>
    /// DevLog starts each line afresh at its usual size, so a size tag works within its own line
    /// and has to be repeated in every string that wants it. It multiplies the number by its
    /// SizeShare of 0.55: the 38 here becomes 20.9, a little above the usual 19, and the 34 of the
    /// headings becomes 18.7. Being a constant, the separator can be used in the pages below
    /// whatever the order in which static members are set up.
    /// </summary>
    public const string Line = "<size=38>------------------------------------------------</size>";

    /// <summary>
    /// The keys include the slash, and the default comparer tells upper from lower case. The
    /// entries are set through the indexer, so a key written twice replaces the earlier page
    /// silently instead of throwing. DevLog knows the tags color and size; any other tag would show
    /// up as plain text. Some numbers repeat values held elsewhere: the 30 rubies of hbuy stand
    /// here as text while the command asks GamePriceInfo for its price, and the steps of 0.1, 1 and
    /// 10 in "/ckey" are those of ChangeSpeed in DevPresenter.
    /// </summary>
    public static IReadOnlyDictionary<string, string[]> Pages { get; } = new Dictionary<string, string[]>
    {
        ["/?"] =
        [
            "<color='#FFFF00'>/mcmd</color> : <color='#F67885'>02.Main</color> 씬에서만 사용 가능한 <color='#FFFF00'>명령어</color> 목록",
            "<color='#FFFF00'>/pcmd</color> : <color='#F67885'>05.Puzzle</color>, <color='#F67885'>PuzzleStageEditor</color> 씬에서만 사용 가능한 <color='#FFFF00'>명령어</color> 목록",
            "<color='#FFFF00'>/ccmd</color> : <color='#F67885'>공통</color>으로 사용 가능한 <color='#FFFF00'>명령어</color> 목록",
            "<color='#FFFF00'>/pkey</color> : <color='#F67885'>05.Puzzle</color>, <color='#F67885'>PuzzleStageEditor</color> 씬에서만 사용 가능한 <color='#FFFF00'>단축키</color> 목록",
            "<color='#FFFF00'>/ckey</color> : <color='#F67885'>공통</color>으로 사용 가능한 <color='#FFFF00'>단축키</color> 목록",
            "<color='#FFFF00'>/cmt</color> : 클라이언트 코멘트",
        ],
        ["/mcmd"] =
        [
            Line,
            "<size=34>▶ <color='#F67885'>메인</color>씬 에서만 사용 가능한 <color='#FFFF00'>명령어</color> 입니다.</size>",
            Line,
            "<color='#FFFF00'>exp</color> <color='#00FF00'>(Integer)</color> : 경험치 치트키",
            "<color='#FFFF00'>money</color> : 재화 치트키",
            "<color='#FFFF00'>uremove</color> : 계정 초기화",
            "<color='#FFFF00'>pss</color> : 마지막 스테이지 시작",
            "<color='#FFFF00'>pss</color> <color='#00FF00'>(Integer)</color> : 특정 스테이지 시작<color='#F67885'>(플레이 할 수 없는 스테이지 불가능)</color>",
            "<color='#FFFF00'>psc</color> : 마지막 스테이지 클리어<color='#F67885'>(플레이x)</color>",
            "<color='#FFFF00'>psc</color> <color='#00FF00'>(Integer)</color> : 특정 스테이지 클리어<color='#F67885'>(플레이 할 수 없는 스테이지 불가능,플레이x)</color>",
            "<color='#FFFF00'>pst</color> <color='#00FF00'>(Integer)</color> : (Integer) 값 까지 퍼즐 스테이지 세팅",
            "<color='#FFFF00'>pvpbot</color> <color='#00FF00'>(Integer)</color> : PvP 봇 모드 (1:활성화, 0:비활성화)",
            Line,
        ],
        ["/pcmd"] =
        [
            Line,
            "<size=34>▶ <color='#F67885'>퍼즐</color>씬과 <color='#F67885'>스테이지 에디터</color>씬 에서만 사용 가능한 <color='#FFFF00'>명령어</color> 입니다.</size>",
            Line,
            "<color='#FFFF00'>go</color> <color='#00FF00'>(Integer)</color> : 해당 퍼즐 스테이지의 시작",
            "<color='#FFFF00'>reset</color> : 현재 스테이지 리셋",
            "<color='#FFFF00'>clear</color> : 현재 스테이지 강제 클리어",
            "<color='#FFFF00'>shf</color> : 블록 강제 셔플",
            "<color='#FFFF00'>addmv</color> <color='#00FF00'>(Integer)</color> : (Integer) 값 만큼 이동 횟수 추가",
            "<color='#FFFF00'>setmv</color> <color='#00FF00'>(Integer)</color> : (Integer) 값으로 이동 횟수 설정",
            "<color='#FFFF00'>settm</color> <color='#00FF00'>(Integer)</color> : (Integer) 값으로 시간 설정<color='#F67885'>(Npc 배틀 전용)</color>",
            "<color='#FFFF00'>rb</color> : 보드 위 레인보우 블록 1개를 강제로 발동",
            "<color='#FFFF00'>rbs</color> : 보드 위 모든 레인보우 블록 강제로 발동",
            "<color='#FFFF00'>hint</color> <color='#00FF00'>(Integer)</color> : 매치 도우미 (1:켜기, 0:끄기)",
            "<color='#FFFF00'>blkinfo</color> <color='#00FF00'>(Integer)</color> : 블록 정보(상태 및 점유 타일) (1:켜기, 0:끄기)",
            "<color='#FFFF00'>npc</color> : Npc 퍼포먼스 스킬 강제 발동<color='#F67885'>(Npc 배틀 일 경우만 가능)</color>",
            "<color='#FFFF00'>ps</color> : 퍼포먼스 스킬 생성",
            "<color='#FFFF00'>bot on</color> <color='#00FF00'>(Integer Integer Integer)</color> : 첫 스테이지, 마지막 스테이지, 반복 횟수로 봇 테스트",
            "<color='#FFFF00'>bot off</color> : 봇 테스트 종료",
            Line,
        ],
        ["/ccmd"] =
        [
            Line,
            "<size=34>▶ <color='#F67885'>공통</color>으로 사용 가능한 <color='#FFFF00'>명령어</color> 입니다.</size>",
            Line,
            "<color='#FFFF00'>hbuy</color> : 하트 구매<color='#F67885'>(루비 30개 필요)</color>",
            "<color='#FFFF00'>tuto</color> <color='#00FF00'>(Integer)</color> : 특정 튜토리얼 강제 시작",
            "<color='#FFFF00'>tclear</color> : 현재 튜토리얼 강제 종료",
            "<color='#FFFF00'>tclearall</color> : 모든 튜토리얼 클리어",
            "<color='#FFFF00'>sfxlog</color> <color='#00FF00'>(Integer)</color> : 이펙트 사운드 로그 확인 (1:켜기, 0:끄기)",
            "<color='#FFFF00'>speed</color> <color='#00FF00'>(Integer)</color> : 속도 설정(기본값 1)",
            "<color='#FFFF00'>cls</color> : 로그 내용 삭제",
            Line,
        ],
        ["/pkey"] =
        [
            Line,
            "<size=34>▶ <color='#F67885'>퍼즐</color>씬과 <color='#F67885'>스테이지 에디터</color>씬 에서만 사용 가능한 <color='#FFFF00'>단축키</color> 입니다.</size>",
            Line,
            "<color='#FFFF00'>F5</color> : 현재 스테이지 리셋",
            "<color='#FFFF00'>Shift + 1</color> : 뿅망치 아이템 사용",
            "<color='#FFFF00'>Shift + 2</color> : 요요 아이템 사용",
            "<color='#FFFF00'>Shift + 3</color> : 글러브 아이템 사용",
            Line,
        ],
        ["/ckey"] =
        [
            Line,
            "<size=34>▶ <color='#F67885'>공통</color>으로 사용 가능한 <color='#FFFF00'>단축키</color> 입니다.</size>",
            Line,
            "<color='#FFFF00'>F8</color> : 개발자 모드 활성화/비활성화",
            "<color='#FFFF00'>F9</color> : 게임 속도 표시 활성화/비활성화",
            "<color='#FFFF00'>Ctrl + Space</color> : 일시 정지 및 해제",
            "<color='#FFFF00'>/</color> : 플레이 속도 0.1배 빠르게 설정",
            "<color='#FFFF00'>,</color> : 플레이 속도 0.1배 느리게 설정 ",
            "<color='#FFFF00'>Shift + /</color> : 플레이 속도 1배 빠르게 설정",
            "<color='#FFFF00'>Shift + ,</color> : 플레이 속도 1배 느리게 설정",
            "<color='#FFFF00'>Shift + Ctrl + /</color> : 플레이 속도 10배 빠르게 설정",
            "<color='#FFFF00'>Shift + Ctrl + ,</color> : 플레이 속도 10배 느리게 설정",
            "<color='#FFFF00'>.</color> : 플레이 속도 1 로 설정",
            Line,
        ],
        ["/cmt"] =
        [
            Line,
            "단축키나 개발 커맨드는 향후 계속 추가될 예정입니다.",
            "혹시 필요한 단축키나 커맨드가 있다면 언제든지 의견주시기 바랍니다.",
            "또한 이미 리스트에 존재하는 단축키(조합)이나 커맨드 이름도 사용자가 편의를 위해 수정가능하니 참고바랍니다.",
            Line,
        ],
    };
}
