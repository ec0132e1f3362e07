#include "engine/physics/Pairs.h"

#include <algorithm>

#include "engine/physics/Body.h"
#include "engine/physics/Physics.h"
#include "engine/scene/Event.h"

bool MayMeet(const Party& one, const Party& other) {
    if (one.holder && one.holder == other.holder) return false;
    const auto moved = [](const Party& party) { return party.holder && party.holder->IsMoved(); };
    const bool notices = one.collider->trigger || other.collider->trigger;
    // A collision needs at least one body that physics moves. For a trigger, a kinematic body is enough.
    if (notices ? !one.holder && !other.holder : !moved(one) && !moved(other)) return false;
    return !one.collider->Ignores(*other.collider) &&
           !Physics::LayersIgnoreEachOther(one.collider->Object()->Layer(), other.collider->Object()->Layer());
}

PairBook::Key PairBook::KeyOf(const Meeting& meeting) {
    return {meeting.first->Number(), meeting.second->Number(), meeting.first->trigger || meeting.second->trigger};
}

void PairBook::Enter(const Meeting& meeting, const Key& key) {
    const auto [place, isNew] = places.try_emplace(key, pairs.size());
    if (isNew) pairs.push_back({meeting.first, meeting.second, key.trigger, Stage::Begins, {}, {}, 0});
    Pair& pair = pairs[place->second];
    if (!isNew) pair.stage = Stage::Stays;
    pair.point = meeting.point;
    pair.normal = meeting.normal;
    pair.speed = meeting.speed;
}

void PairBook::Tell() {
    // Sort the contacts by the shapes' age, so that the order of notifications doesn't depend on the order in which the
    // physics library finds them.
    for (Meeting& meeting : reported) {
        if (meeting.first->Number() < meeting.second->Number()) continue;
        std::swap(meeting.first, meeting.second);
        meeting.normal = -meeting.normal;
    }
    std::ranges::stable_sort(reported, {}, KeyOf);
    const auto repeated = std::ranges::unique(reported, {}, KeyOf);
    reported.erase(repeated.begin(), repeated.end());

    for (Pair& pair : pairs) pair.stage = Stage::Ended;
    for (const Meeting& meeting : reported) Enter(meeting, KeyOf(meeting));
    reported.clear();

    for (const Pair& pair : pairs) {
        NotifyOne(pair, pair.first, pair.second, pair.normal);
        NotifyOne(pair, pair.second, pair.first, -pair.normal);
    }
    ForgetEnded();
}

// Calls the contact handlers on the object of `own`. If `other` is just being destroyed, a new contact is still
// reported, since a basket must count a ball that disappears in it. The end of a contact isn't reported then.
void PairBook::NotifyOne(const Pair& pair, const Ref<Collider>& own, const Ref<Collider>& other, Vector3 normal) {
    static constexpr void (IContactHandler::*CALLS[2][3])(const Contact&) = {
        {&IContactHandler::OnContactBegin, &IContactHandler::OnContactStay, &IContactHandler::OnContactEnd},
        {&IContactHandler::OnTriggerEnter, &IContactHandler::OnTriggerStay, &IContactHandler::OnTriggerLeave}};
    const auto call = CALLS[pair.trigger][int(pair.stage)];
    const auto mayNotify = [&] {
        return own && other && !own->IsDying() && (pair.stage != Stage::Ended || !other->IsDying());
    };
    for (size_t i = 0; mayNotify() && i < own->Object()->Components().size(); i++) {
        IContactHandler* handler = ComponentAs<IContactHandler>(own->Object()->Components()[i]);
        if (!handler) continue;
        try {
            (handler->*call)({*own, *other, pair.point, normal, pair.speed});
        } catch (...) {
            LogHandlerException(own ? own->Object()->Path() : "a destroyed object");
        }
    }
}

void PairBook::ForgetEnded() {
    const size_t ended = std::erase_if(
        pairs, [](const Pair& pair) { return pair.stage == Stage::Ended || !pair.first || !pair.second; });
    if (!ended) return;
    places.clear();
    for (size_t i = 0; i < pairs.size(); i++)
        places[{pairs[i].first->Number(), pairs[i].second->Number(), pairs[i].trigger}] = i;
}
