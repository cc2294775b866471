/*
 * Turns a skill type into its TypeString, and text back into the registered type.
 */
using Tuppets.App;

namespace Tuppets.Villagers;

[SharedConverter(9)]
public class SkillTypeConverter() : NamedTypeConverter<SkillType>(text => (SkillType)text, type => type.TypeString, SkillType.NONE);
