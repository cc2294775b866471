/*
 * Chooses which class the JSON reader fills. A template's class follows from its "type" text, a
 * record's class from the template that ITimeChallengeManager finds for its "template_id".
 * TimeChallengeManager also calls CreateFor when a quest starts a challenge, so a new record gets
 * the same class as a loaded one.
 */
using Newtonsoft.Json.Linq;
using Tuppets.App;
using Tuppets.Core;
using static Tuppets.Challenges.VOTimeChallengeTemplate;

namespace Tuppets.Challenges;

[SharedConverter(12)]
public class TimeChallengeTemplateConverter : JsonCreationConverter<VOTimeChallengeTemplate>
{
    /// <summary>
    /// A missing or unknown type gives the plain template.
    /// </summary>
    protected override VOTimeChallengeTemplate Create(Type objectType, JObject jObject) => (string?)jObject["type"] switch
    {
        EpochType => new VOEpochChallengeTemplate(),
        ProduceType => new VOProduceChallengeTemplate(),
        UpgradeBuildingType => new VOUpgradeBuildingChallengeTemplate(),
        CollectType => new VOCollectChallengeTemplate(),
        CashBackType => new VOCashBackChallengeTemplate(),
        _ => new VOTimeChallengeTemplate(),
    };
}

/// <summary>A record's class follows from its template, so the templates are loaded before the player's record.</summary>
[SharedConverter(13)]
public class VOTimeChallengeConverter : JsonCreationConverter<VOTimeChallenge>
{
    /// <summary>
    /// Festival and epoch challenges keep the plain record, as does an id without a template.
    /// </summary>
    public static VOTimeChallenge CreateFor(VOTimeChallengeTemplate? template) => template?.Type switch
    {
        ProduceType => new VOProduceChallenge(),
        CollectType => new VOCollectChallenge(),
        CashBackType => new VOCashBackChallenge(),
        _ => new VOTimeChallenge(),
    };

    protected override VOTimeChallenge Create(Type objectType, JObject jObject) =>
        CreateFor(ServiceLocator.Get<ITimeChallengeManager>().GetTemplate((string?)jObject["template_id"]));
}
