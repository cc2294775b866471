/*
 * Checks that game constants are fetched from the server and handed out as numbers, and that
 * chunks of localization texts are read in the shapes the server gives them. The constructor
 * builds a real GameConstants on the session's gateway and registers it over the session's own
 * numbers, so the static Const reads from it. The tests of constants call Initialize to send the
 * request and then let the session answer it.
 */
namespace Tuppets.App.Tests;

public sealed class GameConstantsTests : IDisposable
{
    private readonly Session _session = new();
    private readonly GameConstants _constants;

    public GameConstantsTests()
    {
        _constants = new GameConstants(_session.Bus, new UtilService(_session.Gateway));
        _session.Services.RegisterInstance<IGameConstants>(null, _constants);
    }

    public void Dispose() => _session.Dispose();

    [Fact]
    public void Constants_come_as_numbers_and_as_texts()
    {
        _constants.Initialize();
        Assert.Contains("""{"source":"util","method":"getGameConstantsTable","params":[],""", _session.Transport.Sent[0].postData);
        Assert.False(Const.Has("a"));
        _session.Answer("""{"result":{"a":30,"b":1.5,"c":"600.5","d":true,"e":null}}""");
        Assert.True(_constants.IsInitialized);
        // The text "600.5" is parsed to 600.5, while true and null both count as 0.
        Assert.Equal([30, 1.5f, 600.5f, 0, 0], "abcde".Select(key => Const.Get(key.ToString())));

        _constants.DeInitialize();
        var error = Assert.Throws<KeyNotFoundException>(() => Const.Get("a"));
        Assert.Equal("Game Constant 'a' not found", error.Message);
    }

    [Fact]
    public void A_text_that_is_no_number_ends_the_session()
    {
        _constants.Initialize();
        _session.Answer("""{"result":{"a":"many"}}""");
        // A value such as "many" asks for the end of the game, which the session collects in Ends.
        Assert.Single(_session.Ends);
        Assert.False(_constants.IsInitialized);
    }

    [Theory]
    [InlineData("""{"hi":"Hello","n":3,"none":null,"list":[1]}""", "hi=Hello n=3 none= list=[1]")]
    [InlineData("[[],1]", "")]
    [InlineData("null", null)]
    public void Chunks_of_texts_are_read_from_what_the_server_makes_of_them(string chunk, string? expected)
    {
        // A list in place of an object, or null, gives a Loca without entries, and the number 1
        // counts as true.
        var response = new GameJsonConverter().DeserializeObject<GetLocalizationTableResponse>($$"""{"loca":{{chunk}},"checksum_matches":1}""")!;
        Assert.Equal(expected ?? "", string.Join(' ', response.Loca.Select(text => $"{text.Key}={text.Value}")));
        Assert.True(response.ChecksumMatches);
    }
}
