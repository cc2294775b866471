using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Tuppets.Core;

namespace Tuppets.Villagers;

/// <summary>
/// The skills in a villager's record. A park may arrive before the table of skills: then a skill has a template of its own
/// until the table is there.
/// </summary>
public class SkillConverter : JsonConverter<ISkill>
{
    public override ISkill ReadJson(JsonReader reader, Type objectType, ISkill? existingValue, bool hasExistingValue, JsonSerializer serializer)
    {
        var record = JObject.Load(reader);
        var id = (string?)record["skill_id"];
        var template = ServiceLocator.Get<IEmployeeManager>().GetSkillTemplate(id ?? "")
            ?? new VOSkillTemplate { _id = id, skill_type = (string?)record["skill_type"] ?? SkillType.NONE };
        var skill = SkillType.CreateSkillBySkillType(template.skill_type, template)
            ?? throw new ArgumentException("could not create Skill for skill_type: " + record["skill_type"]);
        skill.Level = (int?)record["level"] ?? 0;
        return skill;
    }

    public override void WriteJson(JsonWriter writer, ISkill? value, JsonSerializer serializer) => new JObject
    {
        ["skill_id"] = value!.Template.Id,
        ["level"] = value.Level,
        ["skill_type"] = value.Template.skill_type.TypeString,
    }.WriteTo(writer);
}
