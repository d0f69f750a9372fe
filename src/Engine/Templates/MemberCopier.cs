/*
 * Copies the member values of one type from a source object to its twin, in two ways. Copy begins
 * with a reflection loop over the members and counts its calls; at the 30th it starts Make on a
 * pool thread, which compiles the same assignments into a delegate. Once that delegate stands in
 * the volatile field, later calls go through it alone. The two ways must agree on what is copied
 * and how, so a change to one needs its match in the other.
 */
using System.Linq.Expressions;
using System.Reflection;

namespace Tumbleway.Engine;

/// <summary>
/// Copies the authored members of one type. For a type that is copied by the dozen, code is made on another thread that does it
/// without reflection, and so without boxing each number.
/// </summary>
internal sealed class MemberCopier(Type type)
{
    private const int UsesBeforeMaking = 30;

    private static readonly MethodInfo AnyValue = Method(nameof(Copies.CopyValue));
    private static readonly MethodInfo AnyList = Method(nameof(Copies.CopyList));

    private readonly AuthoredMember[] members = [.. AuthoredMember.Of(type).Where(member => member.IsCopied)];
    private int uses;
    private volatile Action<object, object, Dictionary<object, object>>? made;

    public void Copy(object source, object twin, Dictionary<object, object> twins)
    {
        if (made is { } copyAll)
        {
            copyAll(source, twin, twins);
            return;
        }
        // The test is for equality, so calls 31, 32 and so on, which may come before the delegate
        // is ready, don't start Make again. The 30th call itself still copies by the loop below.
        if (++uses == UsesBeforeMaking)
        {
            Task.Run(() => made = Make());
        }
        foreach (var member in members)
        {
            member.Set(twin, Copies.CopyValue(member.Get(source), twins));
        }
    }

    private static MethodInfo Method(string name) => typeof(Copies).GetMethod(name, BindingFlags.Static | BindingFlags.NonPublic)!;

    private static Expression Copied(Expression value, Expression twins)
    {
        // A struct is assigned whole, so references inside it are shared with the source.
        if (value.Type.IsValueType || value.Type == typeof(string))
        {
            return value;
        }
        return value.Type.IsGenericType && value.Type.GetGenericTypeDefinition() == typeof(List<>)
            ? Expression.Call(AnyList.MakeGenericMethod(value.Type.GenericTypeArguments), value, twins)
            : Expression.Convert(Expression.Call(AnyValue, value, twins), value.Type);
    }

    private Action<object, object, Dictionary<object, object>> Make()
    {
        var (source, twin) = (Expression.Parameter(typeof(object)), Expression.Parameter(typeof(object)));
        var twins = Expression.Parameter(typeof(Dictionary<object, object>));
        var (from, to) = (Expression.Variable(type), Expression.Variable(type));
        // A List<int> member X becomes to.X = CopyList<int>(from.X, twins), with no cast needed;
        // other classes go through CopyValue, whose result is cast back to the member's type.
        var copies = members.Select(member => Expression.Assign(
            Expression.MakeMemberAccess(to, member.Info), Copied(Expression.MakeMemberAccess(from, member.Info), twins)));
        return Expression.Lambda<Action<object, object, Dictionary<object, object>>>(
            Expression.Block(
                [from, to],
                [
                    Expression.Assign(from, Expression.Convert(source, type)),
                    Expression.Assign(to, Expression.Convert(twin, type)),
                    .. copies,
                ]),
            source, twin, twins).Compile();
    }
}
