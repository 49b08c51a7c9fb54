using Quellmark.Engine;
using Quellmark.Game.Account;
using Quellmark.Game.Core;
using Quellmark.Game.NetClient;
using Quellmark.Game.Resources;
using Quellmark.Game.Wire;

namespace Quellmark.Game.Tests.Account;

/// <summary>A player who has just logged in at noon, and a back end that says what a test tells it to.</summary>
internal sealed class Desk : IDisposable
{
    public static readonly DateTime Noon = new(2026, 3, 4, 12, 0, 0, DateTimeKind.Utc);

    private readonly MemoryWeb web = new();
    private readonly World.Entered entered;

    /// <param name="tables">Texts in the place of tables of the content, by their names.</param>
    public Desk(params (string Name, string Text)[] tables)
    {
        var replacements = new MemoryTexts();

        foreach (var (name, text) in tables)
            replacements[QMConfigManager.CONF_PATH_SHARE + name] = text;

        World = new World(new WorldOptions { Content = TextFolder.ProgramContent, Replacements = replacements, Web = web });
        entered = World.Enter();
        World.Scenes.Register(SceneName.Main_Menu, _ => { });
        BackEnd.Instance.Enter(new LoginResult("ADA", "ticket", NewlyCreated: false, new()));
        GlobalTimer.timeServer = Noon;
        Me = VNPlayersManager.Instance.CreatePlayerMe("ADA", "Ada");
    }

    public World World { get; }

    public PlayerMeModel Me { get; }

    public static string In(double seconds) => Utils.TimeText(Noon.AddSeconds(seconds));

    /// <summary>A payload that holds these read-only texts and 70 gems.</summary>
    public static CombinedInfo Stored(params (string Key, string Text)[] texts) => new()
    {
        AccountInfo = new("ADA", Noon, []),
        UserReadOnlyData = texts.ToDictionary(),
        UserVirtualCurrency = new() { [PFConstants.GEM] = 70 },
    };

    /// <summary>Null is a refusal.</summary>
    public void Answer<TRequest, TAnswer>(BackEndCall<TRequest, TAnswer> call, Func<TRequest, TAnswer?> answer)
        where TRequest : class where TAnswer : class => Answer(call.Name, request =>
        answer(call.ReadRequest(request.Form![BackEndWire.BodyField])!) is { } result
            ? call.WriteAnswer(result)
            : BackEndWire.Refusal(ErrorCode.InvalidParams, "No."));

    public void Answer(string call, Func<WebRequest, WebAnswer> answer) => web.Serve($"{new Deployment().AccountAddress}/{call}", answer);

    public void Dispose() => entered.Dispose();
}
