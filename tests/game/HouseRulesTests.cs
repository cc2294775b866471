/*
 * Holds the game's compiled code to rules that the language does not enforce. The tests look for
 * offenders among types, service rows and references, some in the engine's assembly as well, and
 * CodeReader supplies the members that a type's code uses. Findings go to AssertNone, which lists
 * them together in the failure message, so one run shows all that break a rule.
 */
using System.Reflection;
using Engine;
using Tuppets.App;
using Tuppets.Core;
using Tuppets.Ui;
using Tuppets.View;

namespace Tuppets.Tests;

/// <summary>What everybody who adds a feature relies on.</summary>
public class HouseRulesTests
{
    private static readonly Type[] _types = typeof(ServiceManager).Assembly.GetTypes();

    [Fact]
    public void Messages_can_be_published()
    {
        // Generic names end in a mark and a number, which is cut off before the ending is
        // compared.
        var odd = _types.Where(type => type.Name.Split('`')[0].EndsWith("Message", StringComparison.Ordinal) && type != typeof(WebMessage) && !type.IsAssignableTo(typeof(IMessage)));
        AssertNone(odd.Select(type => type.Name));
    }

    /// <summary>Windows and menus are opened with a message; only their own feature touches what is in them.</summary>
    [Fact]
    public void Views_are_their_features_own()
    {
        Type[] views = [typeof(BaseWindow), typeof(ContextMenuBase)];
        // Goes by the type that declares the member, so what a view inherits from an abstract base
        // may be used from anywhere. The same namespace counts as the same feature.
        var touched = from user in _types
                      from member in CodeReader.MembersUsedBy(user)
                      let view = member.DeclaringType
                      where view is { IsAbstract: false, IsInterface: false } && views.Any(view.IsAssignableTo) && view.Namespace != user.Namespace
                      select $"{user.FullName} uses {view.Name}.{member.Name}";
        AssertNone(touched);
    }

    /// <summary>A need that no row can ever serve would be null for ever.</summary>
    [Fact]
    public void Services_can_be_built()
    {
        // The types named here by hand count as available beside those with a row.
        HashSet<Type> services = [.. ServiceRows.All.Select(row => row.Service), typeof(IWebMessageQueue), typeof(ICoroutineStarter), typeof(ILevelLoader)];
        var faults = new List<string>();
        // Alias rows are not checked for a constructor, though their service types still count
        // above.
        foreach (var (_, implementation, _) in ServiceRows.All.Where(row => row.Kind != ServiceKind.Alias))
        {
            // Asks ServiceManager itself for the constructor, so the needs checked are those of
            // the one it selects.
            if (implementation.IsAbstract || ServiceManager.SelectEligibleConstructor(implementation) is not { } constructor)
                faults.Add($"{implementation} has no public constructor.");
            else
                faults.AddRange(from need in constructor.GetParameters() where !services.Contains(need.ParameterType) select $"{implementation} needs {need}, which is no service.");
        }
        AssertNone(faults);
    }

    /// <summary>Templates name components without their namespace.</summary>
    [Fact]
    public void Components_have_names_of_their_own()
    {
        // A shared name is allowed where one type derives from the other; two unrelated types in a
        // group are enough to fail it.
        var twice = _types.Concat(typeof(Component).Assembly.GetTypes())
            .Where(type => type.IsSubclassOf(typeof(Component)) && !type.IsAbstract && !type.IsNested)
            .GroupBy(type => type.Name)
            .Where(group => group.Any(one => group.Any(other => one != other && !one.IsSubclassOf(other) && !other.IsSubclassOf(one))))
            .Select(group => string.Join(" and ", group));
        AssertNone(twice);
    }

    /// <summary>What the data say must not depend on the player's country.</summary>
    [Fact]
    public void Numbers_and_dates_are_read_alike_everywhere()
    {
        // Calls are judged by signature: an overload passes if one of its parameters is an
        // IFormatProvider.
        Type[] written = [typeof(int), typeof(long), typeof(uint), typeof(float), typeof(double), typeof(decimal), typeof(DateTime), typeof(TimeSpan)];
        AssertNone(from user in _types.Concat(typeof(Component).Assembly.GetTypes())
                   from call in CodeReader.MembersUsedBy(user).OfType<MethodInfo>()
                   where written.Contains(call.DeclaringType) && call.Name is "Parse" or "TryParse" && call.GetParameters().All(parameter => parameter.ParameterType != typeof(IFormatProvider))
                   select $"{user.FullName} calls {call.DeclaringType}.{call.Name} without a culture.");
    }

    /// <summary>
    /// A reference stands in the assembly once a type of the drawing library is used there, so a
    /// single use anywhere in the game fails this.
    /// </summary>
    [Fact]
    public void Only_the_engine_draws() =>
        Assert.DoesNotContain(typeof(ServiceManager).Assembly.GetReferencedAssemblies(), used => used.Name!.Contains("raylib", StringComparison.OrdinalIgnoreCase));

    /// <summary>
    /// Runs a lazy query twice, for the check and for the text, which is built even when nothing is
    /// found. Distinct reports a member used repeatedly by one type just once.
    /// </summary>
    private static void AssertNone(IEnumerable<string> faults) => Assert.True(!faults.Any(), string.Join('\n', faults.Distinct()));
}
