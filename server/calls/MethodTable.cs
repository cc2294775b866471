/*
 * Maps service and method names to the Answer methods of the concrete Method classes and invokes
 * them by reflection. Run finds the entry, makes a new instance, gives it the call, converts the
 * sent array with Parameters and turns the result into a token. Bad input ends in a CallFault.
 */
using System.Reflection;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;

namespace Tuppets.Server.Calls;

/// <summary>Finds a method by service and name and calls it. The game spells services in two ways, so letter case doesn't count.</summary>
public static class MethodTable
{
    /// <summary>
    /// The key is the last word of the namespace and the class name: a class Visit in
    /// Tuppets.Server.Cave would be found as Cave.Visit or cave.visit. GetMethod throws if a class
    /// has two public overloads of Answer.
    /// </summary>
    private static readonly Dictionary<string, MethodInfo> Answers = typeof(Method).Assembly.GetTypes()
        .Where(type => type.IsSubclassOf(typeof(Method)) && !type.IsAbstract)
        .ToDictionary(type => type.Namespace!.Split('.')[^1] + "." + type.Name, type => type.GetMethod("Answer")!, StringComparer.OrdinalIgnoreCase);

    public static JToken Run(Call call, string source, string name, JArray sent)
    {
        if (!Answers.TryGetValue(source + "." + name, out var answer))
            throw new CallFault(CallFault.UnknownMethod, $"There is no method {source}.{name}.");

        var method = (Method)Activator.CreateInstance(answer.DeclaringType!)!;
        method.Call = call;
        // DoNotWrapExceptions lets a CallFault arrive in Backend as itself; inside a
        // TargetInvocationException it would be answered as an internal error.
        return Json.From(answer.Invoke(method, BindingFlags.DoNotWrapExceptions, null, Parameters(answer, sent), null));
    }

    private static object?[] Parameters(MethodInfo answer, JArray sent)
    {
        var parameters = answer.GetParameters();
        var values = new object?[parameters.Length];
        for (var i = 0; i < parameters.Length; i++)
        {
            // Parameters left out at the end are read as null, and surplus ones are ignored.
            var value = i < sent.Count ? sent[i] : JValue.CreateNull();
            try
            {
                values[i] = Json.To(value, parameters[i].ParameterType);
            }
            catch (Exception failure) when (failure is JsonException or FormatException or OverflowException or ArgumentException or InvalidCastException)
            {
                throw new CallFault(CallFault.WrongParameters, $"Parameter {i + 1} ({parameters[i].Name}) can't be read.");
            }
            // Nullability annotations decide whether a null will do: string? accepts it, string
            // doesn't. With one value sent for two string parameters, i is 1 and the fault names
            // parameter 2.
            if (values[i] is null && new NullabilityInfoContext().Create(parameters[i]).WriteState == NullabilityState.NotNull)
                throw new CallFault(CallFault.WrongParameters, $"Parameter {i + 1} ({parameters[i].Name}) is missing.");
        }
        return values;
    }
}
